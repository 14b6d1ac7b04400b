import { Children, isValidElement, type Ref } from 'react';
import { Animated, Platform, View, type ScrollView, type ScrollViewProps } from 'react-native';

interface Props extends Omit<ScrollViewProps, 'horizontal' | 'snapToInterval' | 'pagingEnabled'> {
  /** Of one of its parts and the gap behind it: there the row comes to rest. */
  step: number;
  /** Room before the first part and behind the last. */
  before?: number;
  after?: number;
  ref?: Ref<ScrollView>;
}

/** Parts side by side, more than fit. With `disableIntervalMomentum` a swipe moves on by one of them. */
export function SnapRow({ step, before = 0, after = before, style, contentContainerStyle, children, ...rest }: Props) {
  const isWeb = Platform.OS === 'web';
  return (
    <Animated.ScrollView
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      {...rest}
      horizontal
      snapToInterval={step}
      style={[style, isWeb && ({ scrollSnapType: 'x mandatory', scrollPaddingLeft: before } as object)]}
      contentContainerStyle={[contentContainerStyle, { paddingLeft: before, paddingRight: after }]}
    >
      {children}
      {isWeb &&
        // Not the parts themselves: a browser rests anywhere in one that is wider than the row. It stays where it rests
        // when parts come before that; a row at its start stays there, and shows what has come.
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
