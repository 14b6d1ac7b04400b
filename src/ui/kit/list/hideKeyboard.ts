import { Platform } from 'react-native';

/**
 * Closes the keyboard when the user drags a list. Disabled in browsers, because they report every scroll, even one that
 * happens when search results get fewer. The search field would lose the focus.
 */
export const hideKeyboard = Platform.OS === 'web' ? 'none' : 'on-drag';
