import type { LayoutChangeEvent } from 'react-native';

/**
 * Pass this to a list as `onLayout`. Only needed in browsers, where a list may lose its scroll position while another
 * page covers it.
 */
export const hearPlace: ((event: LayoutChangeEvent) => void) | undefined = undefined;
