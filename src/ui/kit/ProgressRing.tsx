import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Percentage from 0 to 100. */
  percent: number;
  /** Outer radius. */
  radius: number;
  width?: number;
  color?: string;
  label: string;
  children?: ReactNode;
}

export function ProgressRing({ percent, radius, width = 5, color, label, children }: Props) {
  const { Colors } = useTheme().Theme;
  const size = radius * 2;
  const shared = { cx: radius, cy: radius, r: radius - width / 2, strokeWidth: width, fill: 'none' };
  const length = 2 * Math.PI * shared.r;
  const done = Math.min(Math.max(percent, 0), 100);
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={done}
      style={[styles.middle, { width: size, height: size }]}
    >
      <Svg width={size} height={size} style={StyleSheet.absoluteFill}>
        <Circle {...shared} stroke={Colors.ITEM_SEPARATOR} />
        <Circle
          {...shared}
          stroke={color ?? Colors.PRIMARY_BLUE}
          strokeLinecap="round"
          strokeDasharray={`${(length * done) / 100} ${length}`}
          transform={`rotate(-90 ${radius} ${radius})`} // starts at the top
        />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ middle: { alignItems: 'center', justifyContent: 'center' } });
