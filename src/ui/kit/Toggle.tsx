import { Switch, type SwitchProps } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

/** Browsers need `activeThumbColor`, a separate color for the thumb while the switch is on. */
export function Toggle(props: SwitchProps) {
  const { PRIMARY_BLUE, HEX_GREY } = useTheme().Theme.Colors;
  const colors = {
    trackColor: { true: PRIMARY_BLUE, false: HEX_GREY },
    thumbColor: 'white',
    activeThumbColor: 'white',
  };
  // On phones, `Switch` ignores `aria-label`.
  return <Switch {...colors} {...props} accessibilityLabel={props['aria-label']} />;
}
