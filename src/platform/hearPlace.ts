import type { LayoutChangeEvent } from 'react-native';

/** For `onLayout` of a list. On phones a list knows by itself how far it is scrolled. */
export const hearPlace: ((event: LayoutChangeEvent) => void) | undefined = undefined;
