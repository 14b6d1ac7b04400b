import { Platform, StyleSheet, type TextInputProps, type TextProps } from 'react-native';

/** Minimum line height that fits descenders, as in "g", in all of the app's fonts. Relative to the font size. */
const MIN_LINE_HEIGHT = 1.2;

/** Removes or increases line heights that are too small, because Android would clip descenders in the last line. */
function withTallerLines(style: TextProps['style']): TextProps['style'] {
  const { fontSize = 0, lineHeight } = StyleSheet.flatten(style) ?? {};
  if (!lineHeight || lineHeight >= fontSize * MIN_LINE_HEIGHT) return style;
  return [style, { lineHeight: lineHeight === fontSize ? undefined : fontSize * MIN_LINE_HEIGHT }];
}

/**
 * Stops text and text fields from scaling with the system's font size, unless a component allows it, because large
 * letters wouldn't fit in most places. Also stops Android from clipping letters.
 */
export function fixTexts() {
  const components = require('react-native') as {
    Text: React.ComponentType<TextProps>;
    TextInput: React.ComponentType<TextInputProps>;
  };
  const { Text, TextInput } = components;
  const fixed = Platform.OS === 'android' ? withTallerLines : (style: TextProps['style']) => style;
  const FixedText = ({ style, ...props }: TextProps) => (
    <Text allowFontScaling={false} {...props} style={fixed(style)} />
  );
  const FixedInput = (props: TextInputProps) => <TextInput allowFontScaling={false} {...props} />;
  // React ignores `defaultProps` of function components, so the components themselves are replaced.
  const replace = (name: string, value: unknown) =>
    Object.defineProperty(components, name, { configurable: true, enumerable: true, value });
  replace('Text', FixedText);
  replace('TextInput', Object.assign(FixedInput, TextInput)); // Keeps `TextInput.State`.
}
