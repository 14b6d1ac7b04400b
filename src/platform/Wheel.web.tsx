import { StyleSheet, type TextStyle } from 'react-native';
import type { WheelProps } from './Wheel';

export function Wheel({ rows, index, onChange, label, style }: WheelProps) {
  const { color = 'inherit', fontSize = 17 } = (StyleSheet.flatten(style) ?? {}) as TextStyle;
  return (
    <select
      aria-label={label}
      value={index}
      onChange={({ currentTarget }) => onChange(Number(currentTarget.value))}
      style={{
        color: String(color),
        font: `${fontSize}px Inter, system-ui`,
        padding: 12,
        borderRadius: 8,
        background: 'transparent',
        width: '100%',
      }}
    >
      {rows.map((row, n) => (
        <option key={n} value={n} style={{ color: 'black', background: 'white' }}>
          {row}
        </option>
      ))}
    </select>
  );
}
