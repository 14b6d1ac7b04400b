import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { Toggle } from './Toggle';
import { TouchableButton } from './TouchableButton';

interface Props {
  /** Accessible name of the switch. */
  label: string;
  isOn: boolean;
  disabled?: boolean;
  onChange(isOn: boolean): void;
  children: ReactNode;
  /** Text below the row. Pressing it toggles the switch, too. */
  below?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A row with a switch that toggles when the user presses anywhere in the row. */
export function ToggleRow({ label, isOn, disabled, onChange, children, below, style }: Props) {
  const press = usePressGuard(() => onChange(!isOn), DOUBLE_TAP_MS);
  return (
    <View style={style}>
      {/* This button covers the whole row but lies behind the switch, so that a press on the switch doesn't toggle it
          twice. Keyboards and screen readers use the switch. */}
      <TouchableButton
        accessible={false}
        role="none"
        tabIndex={-1}
        activeOpacity={1}
        disabled={disabled}
        style={StyleSheet.absoluteFill}
        onPress={() => press()}
      />
      <View style={styles.row}>
        <View style={styles.texts}>{children}</View>
        <Toggle aria-label={label} value={isOn} disabled={disabled} onValueChange={onChange} />
      </View>
      {below ? <View style={styles.below}>{below}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 12, pointerEvents: 'box-none' },
  texts: { flex: 1, pointerEvents: 'none' },
  below: { pointerEvents: 'none' },
});
