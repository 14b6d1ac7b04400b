import { Platform, Text, type TextProps } from 'react-native';

/** Browsers make no link of a text that can be pressed, so it gets a place in the Tab order and the Enter key. */
const forKeys = (onPress: () => void) => ({
  tabIndex: 0,
  onKeyDown: (event: { key: string }) => event.key === 'Enter' && onPress(),
});

/** Words within a text that can be pressed. */
export const TextLink = ({ onPress, ...props }: TextProps & { onPress: () => void }) => (
  <Text
    role="link"
    allowFontScaling={false}
    {...props}
    {...(Platform.OS === 'web' && forKeys(onPress))}
    onPress={onPress}
  />
);
