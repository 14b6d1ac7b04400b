import { Platform, View, type ViewProps } from 'react-native';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * Makes room for the keyboard on Android. Wrap this around a web page, or around a `ScrollView` that has
 * `automaticallyAdjustKeyboardInsets`, which only works on iOS.
 */
export function AboveKeyboard({ style, ...props }: ViewProps) {
  const keyboard = useKeyboardHeight();
  return <View {...props} style={[style, Platform.OS === 'android' && { paddingBottom: keyboard }]} />;
}
