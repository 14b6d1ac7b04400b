import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress(): void;
}

/** The main answer of a small modal. */
export function ModalButton({ text, disabled, style, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      disabled={disabled}
      style={[styles.button, { backgroundColor: disabled ? Colors.BLACK_50 : Colors.PRIMARY_BLUE }, style]}
      onPress={onPress}
    >
      <Text style={[TextStyles.h5, TextStyles.bold, { color: disabled ? Colors.WHITE : DefaultColors.WHITE }]}>
        {text}
      </Text>
    </TouchableButton>
  );
}

/** The way past it. */
export function ModalLink({ text, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.link} onPress={onPress}>
      <Text style={[TextStyles.h5, TextStyles.bold, { color: Colors.PRIMARY_BLUE }]}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  button: { width: 230, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  link: { height: 44, marginTop: 6, paddingHorizontal: 24, alignItems: 'center', justifyContent: 'center' },
});
