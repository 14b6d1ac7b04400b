import { useMemo, type ReactNode } from 'react';
import { View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import { parseCssGradient } from './gradient/parseCssGradient';
import { MultiLinearGradient } from './MultiLinearGradient';

interface Props extends Pick<ViewProps, 'collapsable' | 'pointerEvents'> {
  /** One "linear-gradient(…)" or several, as in a style sheet. */
  cssGradient?: string | null;
  style?: StyleProp<ViewStyle>;
  /** The style of a box around it all. */
  shadow?: StyleProp<ViewStyle>;
  useAnimated?: boolean;
  children?: ReactNode;
}

/** A background written as a CSS gradient. One that can't be read leaves the content without a ground. */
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
