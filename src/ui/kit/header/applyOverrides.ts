import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export interface HeaderOptions {
  title?: string;
  /** Enables the swipe-back gesture on iPhones. */
  gestureEnabled?: boolean;
  headerTitle?: string | (() => ReactNode);
  headerBackTitleVisible?: boolean;
  /** The current version of the navigator reads this instead of `headerBackTitleVisible`. */
  headerBackButtonDisplayMode?: 'minimal' | 'default' | 'generic';
  headerTintColor?: string;
  headerTitleAllowFontScaling?: boolean;
  headerTitleAlign?: 'left' | 'center';
  headerTitleStyle?: StyleProp<TextStyle>;
  headerShadowVisible?: boolean;
  headerStyle?: StyleProp<ViewStyle>;
  headerBackground?: () => ReactNode;
  headerLeft?: () => ReactNode;
  headerRight?: () => ReactNode;
  headerShown?: boolean;
}

interface NavigatorTheme {
  colors: { background: string; text: string };
}

/** Combines two styles without mutating either, because screens share their header options. */
const over = <S>(style: StyleProp<S>, top: S): StyleProp<S> =>
  Array.isArray(style) ? [...style, top] : { ...(style as S), ...top };

/** Returns the options with the navigator's current colors. */
export function applyOverrides<O extends HeaderOptions>(options: O | undefined, { colors }: NavigatorTheme): O {
  // On Android, a color would cover the header's own background.
  const backgroundColor = options?.headerBackground ? 'transparent' : colors.background;
  return {
    ...(options as O),
    headerStyle: over<ViewStyle>(options?.headerStyle, { backgroundColor }),
    headerTintColor: colors.text,
    headerTitleStyle: over<TextStyle>(options?.headerTitleStyle, { color: colors.text }),
  };
}
