import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

/** How a screen describes its header to the navigator. */
export interface HeaderOptions {
  title?: string;
  /** On iPhones a swipe from the edge goes back. */
  gestureEnabled?: boolean;
  headerTitle?: string | (() => ReactNode);
  headerBackTitleVisible?: boolean;
  /** The same wish in the navigator's present words. */
  headerBackButtonDisplayMode?: 'minimal' | 'default' | 'generic';
  headerTintColor?: string;
  headerTitleAllowFontScaling?: boolean;
  headerTitleAlign?: 'left' | 'center';
  headerTitleStyle?: StyleProp<TextStyle>;
  headerShadowVisible?: boolean;
  headerStyle?: StyleProp<ViewStyle>;
  /** Covers the navigator's own colour. */
  headerBackground?: () => ReactNode;
  headerLeft?: () => ReactNode;
  headerRight?: () => ReactNode;
  headerShown?: boolean;
}

interface NavigatorTheme {
  colors: { background: string; text: string };
}

/** Puts a style on top of another, in a list of its own: the screens share their header records. */
const over = <S>(style: StyleProp<S>, top: S): StyleProp<S> =>
  Array.isArray(style) ? [...style, top] : { ...(style as S), ...top };

/** The same options in the colours that the navigator has now. */
export function applyOverrides<O extends HeaderOptions>(options: O | undefined, { colors }: NavigatorTheme): O {
  return {
    ...(options as O),
    headerStyle: over<ViewStyle>(options?.headerStyle, { backgroundColor: colors.background }),
    headerTintColor: colors.text,
    headerTitleStyle: over<TextStyle>(options?.headerTitleStyle, { color: colors.text }),
  };
}
