import { Children, useEffect, useRef, type ReactNode } from 'react';
import {
  AccessibilityInfo,
  type Animated,
  Platform,
  StyleSheet,
  type TextInputProps,
  type TextProps,
} from 'react-native';

/** Minimum line height that fits descenders, as in "g", in all of the app's fonts. Relative to the font size. */
const MIN_LINE_HEIGHT = 1.2;

/** Removes or increases line heights that are too small, because Android would clip descenders in the last line. */
function withTallerLines(style: TextProps['style']): TextProps['style'] {
  const { fontSize = 0, lineHeight } = StyleSheet.flatten(style) ?? {};
  if (!lineHeight || lineHeight >= fontSize * MIN_LINE_HEIGHT) return style;
  return [style, { lineHeight: lineHeight === fontSize ? undefined : fontSize * MIN_LINE_HEIGHT }];
}

const wordsOf = (children: ReactNode) =>
  Children.toArray(children)
    .filter((child) => typeof child === 'string' || typeof child === 'number')
    .join('')
    .trim();

/**
 * Makes screen readers announce an error or status when it appears, and any live text when it changes. On phones, they
 * don't announce text elements on their own.
 */
function Announcer({ role, children }: Pick<TextProps, 'role' | 'children'>) {
  const words = wordsOf(children);
  const isNews = useRef(role === 'alert' || role === 'status');
  useEffect(() => {
    if (isNews.current && words) AccessibilityInfo.announceForAccessibility(words);
    isNews.current = true;
  }, [words]);
  return null;
}

/**
 * Stops text and text fields from scaling with the system's font size, unless a component allows it, because large
 * letters wouldn't fit in most places. Also stops Android from clipping letters, and makes screen readers announce live
 * text.
 */
export function fixTexts() {
  const components = require('react-native') as {
    Text: React.ComponentType<TextProps>;
    TextInput: React.ComponentType<TextInputProps>;
    Animated: typeof Animated;
  };
  const { Text, TextInput } = components;
  const fixed = Platform.OS === 'android' ? withTallerLines : (style: TextProps['style']) => style;
  const FixedText = ({ style, ...props }: TextProps) => {
    const text = <Text allowFontScaling={false} {...props} style={fixed(style)} />;
    const isLive = props['aria-live'] || props.role === 'alert' || props.role === 'status';
    if (!isLive) return text;
    return (
      <>
        {text}
        <Announcer role={props.role}>{props.children}</Announcer>
      </>
    );
  };
  const FixedInput = (props: TextInputProps) => <TextInput allowFontScaling={false} {...props} />;
  // React ignores `defaultProps` of function components, so the components themselves are replaced.
  const replace = (name: string, value: unknown) =>
    Object.defineProperty(components, name, { configurable: true, enumerable: true, value });
  replace('Text', FixedText);
  replace('TextInput', Object.assign(FixedInput, TextInput)); // Keeps `TextInput.State`.
  // The titles of headers on Android are animated texts.
  let animated: unknown;
  Object.defineProperty(components.Animated, 'Text', {
    configurable: true,
    enumerable: true,
    get: () => (animated ??= components.Animated.createAnimatedComponent(FixedText)),
  });
}
