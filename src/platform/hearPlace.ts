import type { LayoutChangeEvent } from 'react-native';

/**
 * Pass this to a list as `onLayout`, so that its rows reappear after another page has covered it. Only browsers need
 * it.
 */
export const hearPlace: ((event: LayoutChangeEvent) => void) | undefined = undefined;
