import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Toggle } from './Toggle';
import { TouchableButton } from './TouchableButton';

interface Props {
  /** Name of the switch for screen readers. */
  label: string;
  isOn: boolean;
  onChange(isOn: boolean): void;
  /** Texts at the left. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A row with a switch at its end, which can be pressed anywhere. */
export const ToggleRow = ({ label, isOn, onChange, children, style }: Props) => (
  <View style={[styles.row, style]}>
    {/* Below the switch, not around it: one press would reach both. The keyboard and screen readers use the switch. */}
    <TouchableButton
      accessible={false}
      role="none"
      tabIndex={-1}
      activeOpacity={1}
      style={StyleSheet.absoluteFill}
      onPress={() => onChange(!isOn)}
    />
    <View style={styles.texts}>{children}</View>
    <Toggle aria-label={label} value={isOn} onValueChange={onChange} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, pointerEvents: 'none' },
});
