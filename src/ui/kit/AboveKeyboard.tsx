import { Platform, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from './useKeyboardHeight';

interface Props extends ViewProps {
  /** Also keeps the content above Android's navigation buttons, because web pages leave no space for them. */
  isWebPage?: boolean;
}

/**
 * Makes room for the keyboard on Android. Wrap this around a web page, or around a `ScrollView` that has
 * `automaticallyAdjustKeyboardInsets`, which only works on iOS.
 */
export function AboveKeyboard({ style, isWebPage, ...props }: Props) {
  const keyboard = useKeyboardHeight();
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = keyboard || (isWebPage ? bottom : 0);
  return <View {...props} style={[style, Platform.OS === 'android' && { paddingBottom }]} />;
}
