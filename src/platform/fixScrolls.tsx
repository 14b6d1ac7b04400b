import { createContext, useContext } from 'react';
import { type Animated, Platform, type ScrollViewProps } from 'react-native';

/** Whether another screen or tab covers this part of the app. `Reachable` sets it. */
export const CoveredContext = createContext(false);

/**
 * Lets a tap on the clock scroll the page to its top on iPhones. They ignore it if it could scroll more than one view,
 * including horizontal rows and the screens below.
 */
export function fixScrolls() {
  if (Platform.OS !== 'ios') return;
  const components = require('react-native') as {
    ScrollView: React.ComponentType<ScrollViewProps>;
    Animated: typeof Animated;
  };
  const { ScrollView } = components;
  const FixedScroll = (props: ScrollViewProps) => {
    const isCovered = useContext(CoveredContext);
    return <ScrollView {...props} scrollsToTop={props.scrollsToTop ?? (!props.horizontal && !isCovered)} />;
  };
  const fixed = Object.assign(FixedScroll, ScrollView); // Keeps `ScrollView.Context`.
  Object.defineProperty(components, 'ScrollView', { configurable: true, enumerable: true, value: fixed });
  let animated: unknown;
  Object.defineProperty(components.Animated, 'ScrollView', {
    configurable: true,
    enumerable: true,
    get: () => (animated ??= components.Animated.createAnimatedComponent(fixed)),
  });
}
