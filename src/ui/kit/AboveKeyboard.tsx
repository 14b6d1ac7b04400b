import { Platform, View, type ViewProps } from 'react-native';
import { useKeyboardHeight } from './useKeyboardHeight';

/** Holds a `ScrollView` with `automaticallyAdjustKeyboardInsets`, which Android lacks: there the page ends above the keyboard. */
export function AboveKeyboard({ style, ...props }: ViewProps) {
  const keyboard = useKeyboardHeight();
  return <View {...props} style={[style, Platform.OS === 'android' && { paddingBottom: keyboard }]} />;
}
