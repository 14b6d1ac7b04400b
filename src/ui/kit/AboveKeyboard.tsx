import { Platform, View, type ViewProps } from 'react-native';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * Wrap a `ScrollView` with `automaticallyAdjustKeyboardInsets` or a web page in this. On Android, neither makes room
 * for the keyboard, so this adds padding there.
 */
export function AboveKeyboard({ style, ...props }: ViewProps) {
  const keyboard = useKeyboardHeight();
  return <View {...props} style={[style, Platform.OS === 'android' && { paddingBottom: keyboard }]} />;
}
