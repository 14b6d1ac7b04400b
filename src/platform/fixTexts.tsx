import { Platform, StyleSheet, type TextProps } from 'react-native';

/** So much of its size a line needs for the lower parts of g, j and y, in each of the app's faces. */
const LEAST_LINE = 1.2;

/** Android cuts off what reaches out of a text's last line. A line as high as its letters are large has no height of its own. */
function uncut(style: TextProps['style']): TextProps['style'] {
  const { fontSize = 0, lineHeight } = StyleSheet.flatten(style) ?? {};
  if (!lineHeight || lineHeight >= fontSize * LEAST_LINE) return style;
  return [style, { lineHeight: lineHeight === fontSize ? undefined : fontSize * LEAST_LINE }];
}

/**
 * From here on texts keep their size when the user enlarges the system's, unless a component says otherwise, and Android
 * shows their letters whole.
 */
export function fixTexts() {
  const components = require('react-native') as { Text: React.ComponentType<TextProps> };
  const { Text } = components;
  const fixed = Platform.OS === 'android' ? uncut : (style: TextProps['style']) => style;
  const FixedText = ({ style, ...props }: TextProps) => (
    <Text allowFontScaling={false} {...props} style={fixed(style)} />
  );
  // React reads no default properties of functions any more, so the component itself is replaced.
  Object.defineProperty(components, 'Text', { configurable: true, enumerable: true, value: FixedText });
}
