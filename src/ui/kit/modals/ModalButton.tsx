import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface Props {
  text?: string;
  icon?: ReactNode;
  /** Makes the button black (white in dark mode) instead of blue. */
  dark?: boolean;
  /** Makes the button white in both themes, for use on a colored card. */
  light?: boolean;
  wide?: boolean;
  minWidth?: number;
  disabled?: boolean;
  onPress: () => void;
}

export function ModalButton({ text, icon, dark, light, wide, minWidth, disabled, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [ground, ink] = light
    ? [DefaultColors.WHITE, DefaultColors.BLACK]
    : dark
      ? [Colors.BLACK, Colors.WHITE]
      : [Colors.PRIMARY_BLUE, DefaultColors.WHITE];
  return (
    <TouchableButton
      aria-label={text || 'Close'}
      disabled={disabled}
      style={[
        styles.pill,
        wide && styles.wide,
        !!minWidth && { minWidth },
        { backgroundColor: disabled ? Colors.BLACK_50 : ground },
      ]}
      onPress={onPress}
    >
      {icon}
      <Text
        style={[TextStyles.h5, TextStyles.weightBold, styles.text, { color: disabled ? DefaultColors.WHITE : ink }]}
      >
        {text}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 44,
    minWidth: 120,
    borderRadius: 22,
    paddingHorizontal: 24,
    paddingVertical: 4,
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wide: { width: 230 },
  text: { textAlign: 'center' },
});
