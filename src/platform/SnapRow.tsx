import { Children, isValidElement, type Ref } from 'react';
import { Animated, Platform, View, type ScrollView, type ScrollViewProps } from 'react-native';

interface Props extends Omit<ScrollViewProps, 'horizontal' | 'snapToInterval' | 'pagingEnabled'> {
  /** Width of a child including its gap. The row snaps to multiples of it. */
  step: number;
  /** Space before the first child. */
  before?: number;
  /** Space after the last child. Defaults to `before`. */
  after?: number;
  ref?: Ref<ScrollView>;
}

/** A horizontal row that snaps to its children. With `disableIntervalMomentum`, a swipe moves it by one child. */
export function SnapRow({ step, before = 0, after = before, style, contentContainerStyle, children, ...rest }: Props) {
  const isWeb = Platform.OS === 'web';
  return (
    <Animated.ScrollView
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      {...rest}
      horizontal
      snapToInterval={step}
      style={[style, isWeb && ({ scrollSnapType: 'x mandatory', scrollPaddingLeft: before } as object)]}
      contentContainerStyle={[contentContainerStyle, { paddingLeft: before, paddingRight: after }]}
    >
      {children}
      {isWeb &&
        // Snap points are separate elements, because browsers don't snap within a child that is wider than the row.
        // When children are added at the start, the browser stays at the same snap point, so the same child remains
        // visible. The first snap point always has the same key, so that a row that is scrolled to its start shows the
        // new children instead.
        Children.toArray(children).map((part, at) => (
          <View
            key={at && isValidElement(part) ? part.key : 'start'}
            style={stopAt(before + at * step, !!rest.disableIntervalMomentum)}
          />
        ))}
    </Animated.ScrollView>
  );
}

const stopAt = (left: number, isForAll: boolean) =>
  ({
    position: 'absolute',
    left,
    width: 1,
    height: 1,
    scrollSnapAlign: 'start',
    scrollSnapStop: isForAll ? 'always' : 'normal',
    pointerEvents: 'none',
  }) as object;
