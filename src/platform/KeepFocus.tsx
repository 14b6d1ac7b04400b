import { View } from 'react-native';

/**
 * Goes round rows that are pressed while a text box is in use (suggestions below it): the box keeps its focus and the
 * keyboard stays. On a phone the list around them needs `keyboardShouldPersistTaps="always"` besides.
 */
export const KeepFocus = View;
