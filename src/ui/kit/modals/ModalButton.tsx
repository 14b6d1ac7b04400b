import { StyleSheet, Text } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface Props {
  text?: string;
  /** In the text color instead of blue, as in groups. */
  dark?: boolean;
  wide?: boolean;
  /** At least so wide, in points. */
  minWidth?: number;
  disabled?: boolean;
  onPress: () => void;
}

/** The pill that ends a small modal, and the one main action of an empty page. */
export function ModalButton({ text, dark, wide, minWidth, disabled, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const ground = dark ? Colors.BLACK : Colors.PRIMARY_BLUE;
  return (
    <TouchableButton
      aria-label={text || 'Close'}
      disabled={disabled}
      style={[
        styles.pill,
        wide && styles.wide,
        !!minWidth && { minWidth },
        { backgroundColor: disabled ? DefaultColors.BLACK_50 : ground },
      ]}
      onPress={onPress}
    >
      <Text
        style={[
          TextStyles.h5,
          TextStyles.weightBold,
          { color: dark && !disabled ? Colors.WHITE : DefaultColors.WHITE },
        ]}
      >
        {text}
      </Text>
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
