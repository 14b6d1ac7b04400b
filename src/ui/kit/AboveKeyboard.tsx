import { Platform, View, type ViewProps } from 'react-native';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * Wrap a `ScrollView` with `automaticallyAdjustKeyboardInsets` in this: Android lacks that property, so there the page
 * ends above the keyboard.
 */
export function AboveKeyboard({ style, ...props }: ViewProps) {
  const keyboard = useKeyboardHeight();
  return <View {...props} style={[style, Platform.OS === 'android' && { paddingBottom: keyboard }]} />;
}
