import { Platform, Text, type TextProps } from 'react-native';

/** Browsers don't treat pressable text as a link, so add it to the tab order and handle Enter. */
const forKeys = (onPress: () => void) => ({
  tabIndex: 0,
  onKeyDown: (event: { key: string }) => event.key === 'Enter' && onPress(),
});

export const TextLink = ({ onPress, ...props }: TextProps & { onPress: () => void }) => (
  <Text
    role="link"
    allowFontScaling={false}
    {...props}
    {...(Platform.OS === 'web' && forKeys(onPress))}
    onPress={onPress}
  />
);
