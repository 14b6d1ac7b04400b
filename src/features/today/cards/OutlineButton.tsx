import { StyleSheet, Text } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export function OutlineButton({ text, width = 150, onPress }: { text: string; width?: number; onPress(): void }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <TouchableButton hitSlop={3} style={[styles.button, { minWidth: width }]} onPress={onPress}>
      <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.semiBold, styles.text]}>
        {text}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'center',
    height: 40,
    paddingHorizontal: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.8)',
    backgroundColor: '#00000010',
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { color: DefaultColors.WHITE },
});
