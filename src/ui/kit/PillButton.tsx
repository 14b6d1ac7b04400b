import { StyleSheet } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { Button, type ButtonProps } from './Button';

interface Props extends Pick<ButtonProps, 'text' | 'disabled' | 'showActivityWhenDisabled' | 'onPress'> {
  /** The second choice of a page: grey instead of blue. */
  quiet?: boolean;
}

/** The wide button at the foot of a page. */
export function PillButton({ quiet = false, ...button }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <Button
      {...button}
      backgroundStyle={[styles.pill, { backgroundColor: quiet ? Colors.CTA_BACKGROUND : Colors.PRIMARY_BLUE }]}
      textStyle={[TextStyles.weightMedium, { color: quiet ? Colors.BLACK : DefaultColors.WHITE }]}
    />
  );
}

const styles = StyleSheet.create({ pill: { height: 50, borderRadius: 25 } });
