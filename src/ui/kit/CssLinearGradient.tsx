import { useMemo, type ReactNode } from 'react';
import { View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import { parseCssGradient } from './gradient/parseCssGradient';
import { MultiLinearGradient } from './MultiLinearGradient';

interface Props extends Pick<ViewProps, 'collapsable' | 'pointerEvents'> {
  /** One or more CSS values of the form "linear-gradient(…)". */
  cssGradient?: string | null;
  style?: StyleProp<ViewStyle>;
  /** Style of an additional outer view. */
  shadow?: StyleProp<ViewStyle>;
  useAnimated?: boolean;
  children?: ReactNode;
}

/** Renders a CSS gradient behind its children. Ignores an invalid value. */
export function CssLinearGradient({ cssGradient, shadow, ...rest }: Props) {
  const gradients = useMemo(() => parseCssGradient(cssGradient), [cssGradient]);
  const stack = <MultiLinearGradient gradients={gradients} {...rest} />;
  if (!shadow) return stack;
  return (
    <View style={shadow} collapsable={rest.collapsable} pointerEvents={rest.pointerEvents}>
      {stack}
    </View>
  );
}
