import { Platform } from 'react-native';

/**
 * Closes the keyboard when the user drags a list. Not in browsers: they report every scroll, also when a search makes
 * the list shorter, and the search field would lose the focus.
 */
export const hideKeyboard = Platform.OS === 'web' ? 'none' : 'on-drag';
