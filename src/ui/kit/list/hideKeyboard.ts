import { Platform } from 'react-native';

/**
 * Closes the keyboard when the user drags a list. Disabled in browsers, where any scroll event would close it, even one
 * caused by a shorter list of results, and the search field would lose focus.
 */
export const hideKeyboard = Platform.OS === 'web' ? 'none' : 'on-drag';
