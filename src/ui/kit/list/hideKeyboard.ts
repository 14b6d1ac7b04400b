import { Platform } from 'react-native';

/**
 * Closes the keyboard when the user drags a list. Disabled in browsers, where any scroll event would take focus from
 * the search field, even one caused by a shorter list of results.
 */
export const hideKeyboard = Platform.OS === 'web' ? 'none' : 'on-drag';
