import { StyleSheet } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { Button, type ButtonProps } from './Button';

interface Props extends Pick<ButtonProps, 'text' | 'icon' | 'disabled' | 'showActivityWhenDisabled' | 'onPress'> {
  /** Makes the button black (white in dark mode) instead of blue. */
  dark?: boolean;
  /** For a secondary action: gray instead of blue. */
  quiet?: boolean;
}

export function PillButton({ quiet, dark, ...button }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const ground = dark ? Colors.BLACK : Colors.PRIMARY_BLUE;
  const ink = dark ? Colors.WHITE : DefaultColors.WHITE;
  return (
    <Button
      {...button}
      iconStyle={styles.icon}
      backgroundStyle={[styles.pill, { backgroundColor: quiet ? Colors.CTA_BACKGROUND : ground }]}
      textStyle={[TextStyles.weightMedium, { color: quiet ? Colors.BLACK : ink }]}
    />
  );
}

const styles = StyleSheet.create({
  pill: { height: 50, borderRadius: 25 },
  // The text already has padding, so the icon needs no margin.
  icon: { marginRight: 0 },
});
