import { Switch, type SwitchProps } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

export function Toggle(props: SwitchProps) {
  const { PRIMARY_BLUE, HEX_GREY } = useTheme().Theme.Colors;
  const colors = {
    trackColor: { true: PRIMARY_BLUE, false: HEX_GREY },
    thumbColor: 'white',
    /** Browsers use this color while the switch is on. */
    activeThumbColor: 'white',
  };
  // On phones, `Switch` ignores `aria-label`.
  return <Switch {...colors} {...props} accessibilityLabel={props['aria-label']} />;
}
