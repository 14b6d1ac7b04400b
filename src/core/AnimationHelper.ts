import { type Animated, Easing, LayoutAnimation, Platform, UIManager } from 'react-native';
import { deckStyle } from './deckStyle';

const { Types, Properties } = LayoutAnimation;
const DEFAULT_MOTION_EASING = Easing.bezier(0.5, 0, 0, 1);
const DEFAULT_OPACITY_EASING = Easing.linear;

const fadeIn = { type: Types.linear, property: Properties.opacity };

interface StackScene {
  position: Animated.Value;
  layout: { initHeight: number };
  scene: { index: number; route: { routeName: string } };
}

export const AnimationHelper = {
  DEFAULT_MOTION_EASING,
  DEFAULT_OPACITY_EASING,

  initializeLayoutAnimations() {
    if (Platform.OS === 'android') UIManager.setLayoutAnimationEnabledExperimental?.(true);
  },

  linearFade: (duration = 300) => ({ duration, create: fadeIn, update: { type: Types.easeInEaseOut } }),

  containerResize: (duration = 300) => ({
    duration,
    create: fadeIn,
    update: { type: Types.easeInEaseOut, property: Properties.scaleXY },
  }),

  verticalExpand: (duration = 300) => ({
    duration,
    create: { ...fadeIn, delay: duration / 1.5 },
    update: { type: Types.easeInEaseOut, property: Properties.scaleY },
  }),

  translateOptions: <T extends object>(options?: T) => ({
    easing: DEFAULT_MOTION_EASING,
    useNativeDriver: true,
    ...options,
  }),

  opacityOptions: <T extends object>(options?: T) => ({
    easing: DEFAULT_OPACITY_EASING,
    useNativeDriver: true,
    ...options,
  }),

  mainScreenInterpolator({ position, layout, scene: { index, route } }: StackScene) {
    if (route.routeName === 'CreateAskModal' || route.routeName === 'CreateListModal') {
      const translateY = position.interpolate({ inputRange: [0, index], outputRange: [layout.initHeight, 0] });
      return { transform: [{ translateY }] };
    }
    return { opacity: position.interpolate({ inputRange: [index - 1, index], outputRange: [0, 1] }) };
  },

  todayCarouselSlideInterpolatedStyle: deckStyle,
};
