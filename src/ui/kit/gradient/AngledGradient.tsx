import { useState, type ReactNode } from 'react';
import { Animated, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import type { GradientLayer } from './parseCssGradient';

interface Props extends Pick<ViewProps, 'collapsable' | 'pointerEvents'> {
  layer: GradientLayer;
  style?: StyleProp<ViewStyle>;
  /** Whether the style contains animated values. */
  useAnimated?: boolean;
  children?: ReactNode;
}

const AnimatedGradient = Animated.createAnimatedComponent(Gradient);

/**
 * Returns where a gradient at this angle starts and ends, as fractions of the box's width and height. As in CSS, this
 * depends on the proportions of the box.
 */
function lineThrough(angle: number, width: number, height: number) {
  const radians = (angle * Math.PI) / 180;
  const [x, y] = [Math.sin(radians), -Math.cos(radians)];
  const half = (Math.abs(width * x) + Math.abs(height * y)) / 2;
  const [dx, dy] = [(x * half) / width, (y * half) / height];
  return { start: { x: 0.5 - dx, y: 0.5 - dy }, end: { x: 0.5 + dx, y: 0.5 + dy } };
}

export function AngledGradient({ layer, useAnimated, children, ...view }: Props) {
  const [size, setSize] = useState({ width: 1, height: 1 });
  const View = useAnimated ? AnimatedGradient : Gradient;
  return (
    <View
      {...view}
      {...lineThrough(layer.angle, size.width, size.height)}
      colors={layer.colors as [string, string]}
      locations={layer.locations as [number, number]}
      onLayout={({ nativeEvent: { layout } }) => layout.width && layout.height && setSize(layout)}
    >
      {children}
    </View>
  );
}
