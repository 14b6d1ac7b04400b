import type { TextProps } from 'react-native';

/** From here on texts keep their size when the user enlarges the system's, unless a component says otherwise. */
export function fixTextSize() {
  const components = require('react-native') as { Text: React.ComponentType<TextProps> };
  const { Text } = components;
  const FixedText = (props: TextProps) => <Text allowFontScaling={false} {...props} />;
  // React reads no default properties of functions any more, so the component itself is replaced.
  Object.defineProperty(components, 'Text', { configurable: true, enumerable: true, value: FixedText });
}
