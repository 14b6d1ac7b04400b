import { StyleSheet, Text } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface Props {
  text?: string;
  wide?: boolean;
  /** At least so wide, in points. */
  minWidth?: number;
  disabled?: boolean;
  onPress: () => void;
}

/** The blue pill that ends a small modal. */
export function ModalButton({ text, wide, minWidth, disabled, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-label={text || 'Close'}
      disabled={disabled}
      style={[
        styles.pill,
        wide && styles.wide,
        !!minWidth && { minWidth },
        { backgroundColor: disabled ? DefaultColors.BLACK_50 : Colors.PRIMARY_BLUE },
      ]}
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
