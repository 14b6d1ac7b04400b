import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  color?: string;
  style?: StyleProp<ViewStyle>;
}

// React Native can't draw triangles, so each one is the bottom border of an empty view.

/** The tail of a speech bubble, with its vertical edge on the right. */
export function Triangle({ color, style }: Props) {
  const { BLACK_08 } = useTheme().Theme.Colors;
  return <View style={[styles.box, styles.tail, { borderBottomColor: color ?? BLACK_08 }, style]} />;
}

export const TriangleDown = ({ color, style }: Props) => <Triangle color={color} style={[styles.turned, style]} />;

/** The arrow of a tooltip. Points up unless rotated by `rotate` degrees. */
export function TriangleIsometric({ color, style, size = 12, rotate = 0 }: Props & { size?: number; rotate?: number }) {
  const { BLACK_08 } = useTheme().Theme.Colors;
  const side = Math.floor((size * Math.SQRT2) / 2);
  const shape: ViewStyle = {
    borderLeftWidth: side,
    borderRightWidth: side,
    borderBottomWidth: size,
    borderBottomColor: color ?? BLACK_08,
    transform: [{ rotate: `${rotate}deg` }],
  };
  return <View style={[styles.box, shape, style]} />;
}

const styles = StyleSheet.create({
  box: {
    width: 0,
    height: 0,
    backgroundColor: 'transparent',
    borderStyle: 'solid',
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  tail: { borderLeftWidth: 15, borderRightWidth: 0, borderBottomWidth: 25 },
  turned: { transform: [{ rotate: '180deg' }] },
});
