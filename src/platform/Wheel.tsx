import { Picker } from '@react-native-picker/picker';
import type { StyleProp, TextStyle } from 'react-native';

export interface WheelProps {
  rows: string[];
  index: number;
  onChange(index: number): void;
  label: string;
  style?: StyleProp<TextStyle>;
}

/** Minimum height of a touch target. Android's picker is only as tall as its text. */
const MIN_HEIGHT = 48;

export const Wheel = ({ rows, index, onChange, label, style }: WheelProps) => (
  <Picker
    selectedValue={index}
    onValueChange={onChange}
    accessibilityLabel={label}
    style={[style, { minHeight: MIN_HEIGHT }]}
    itemStyle={style}
  >
    {rows.map((row, n) => (
      <Picker.Item key={n} label={row} value={n} />
    ))}
  </Picker>
);
