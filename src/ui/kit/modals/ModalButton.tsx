import { StyleSheet, Text } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

/** The blue pill that ends a small modal. */
export function ModalButton({ text, wide, onPress }: { text?: string; wide?: boolean; onPress: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-label={text || 'Close'}
      style={[styles.pill, wide && styles.wide, { backgroundColor: Colors.PRIMARY_BLUE }]}
      onPress={onPress}
    >
      <Text style={[TextStyles.h5, TextStyles.weightBold, { color: DefaultColors.WHITE }]}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: {
    height: 44,
    minWidth: 120,
    borderRadius: 22,
    paddingHorizontal: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wide: { width: 230 },
});
