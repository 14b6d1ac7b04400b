import { Keyboard, Platform, type TextInput } from 'react-native';

/**
 * Focuses a field and opens the keyboard. On Android, a field stays focused when the user closes the keyboard with Back,
 * and React Native ignores `focus` for a focused field.
 */
export function focusField(field: TextInput | null) {
  if (Platform.OS === 'android' && field?.isFocused() && !Keyboard.isVisible()) field.blur();
  field?.focus();
}
