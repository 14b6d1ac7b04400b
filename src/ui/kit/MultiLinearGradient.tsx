import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import { AngledGradient } from './gradient/AngledGradient';
import type { GradientLayer } from './gradient/parseCssGradient';

interface Props extends Pick<ViewProps, 'collapsable' | 'pointerEvents'> {
  /** The layers, starting with the bottom one. */
  gradients?: GradientLayer[] | null;
  /** Index of the first layer to render. */
  depth?: number;
  style?: StyleProp<ViewStyle>;
  useAnimated?: boolean;
  children?: ReactNode;
}

/** Repeats a single color, because a gradient needs two. */
const solid = (layer: GradientLayer): GradientLayer =>
  layer.colors.length === 1
    ? { ...layer, colors: [...layer.colors, ...layer.colors], locations: [...layer.locations, 1] }
    : layer;

/** Renders gradients on top of each other, behind the children. Skips the first invalid layer and those above it. */
export function MultiLinearGradient({ gradients, depth = 0, style, children, ...view }: Props) {
  const layers = (gradients ?? []).slice(depth).map(solid);
  const broken = layers.findIndex(({ colors, locations }) => colors.length !== locations.length);
  const [lowest, ...others] = broken < 0 ? layers : layers.slice(0, broken);
  if (!lowest) return children;

  const flat = StyleSheet.flatten(style) ?? {};
  const corners = Object.fromEntries(Object.entries(flat).filter(([key]) => key.endsWith('Radius')));
  return (
    <AngledGradient {...view} layer={lowest} style={style}>
      {others.map((layer, index) => (
        <AngledGradient key={index} layer={layer} style={[StyleSheet.absoluteFill, corners]} pointerEvents="none" />
      ))}
      {children}
    </AngledGradient>
  );
}
