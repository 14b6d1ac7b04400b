import { View } from 'react-native';

/**
 * Wrap this around rows that are pressed while a text field is focused, such as suggestions. The field keeps focus, and
 * the keyboard stays open. On phones, the surrounding list also needs `keyboardShouldPersistTaps="always"`.
 */
export const KeepFocus = View;
