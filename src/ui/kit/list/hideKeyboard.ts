import { Platform } from 'react-native';

/**
 * A list that is dragged hides the keyboard. Browsers tell of every scroll, also of a list that a search has made
 * shorter: there the field of the search would lose the focus.
 */
export const hideKeyboard = Platform.OS === 'web' ? 'none' : 'on-drag';
