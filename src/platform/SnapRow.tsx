import type { Ref } from 'react';
import { Platform, ScrollView, type ScrollViewProps } from 'react-native';

interface Props extends Omit<ScrollViewProps, 'horizontal' | 'snapToInterval' | 'pagingEnabled'> {
  /** Of one of its parts and the gap behind it: there the row comes to rest. */
  step: number;
  /** Room before the first part and behind the last. */
  before?: number;
  after?: number;
  ref?: Ref<ScrollView>;
}

/** Parts side by side, more than fit. In a browser, which knows no steps, the parts' own edges make the stops. */
export const SnapRow = ({ step, before = 0, after = before, style, contentContainerStyle, ...rest }: Props) => (
  <ScrollView
    decelerationRate="fast"
    showsHorizontalScrollIndicator={false}
    {...rest}
    horizontal
    pagingEnabled={Platform.OS === 'web'}
    snapToInterval={step}
    style={[style, Platform.OS === 'web' && ({ scrollPaddingLeft: before } as object)]}
    contentContainerStyle={[contentContainerStyle, { paddingLeft: before, paddingRight: after }]}
  />
);
