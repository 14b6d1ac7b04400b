import type { LayoutChangeEvent } from 'react-native';

/** For `onLayout` of a list. On phones, lists know their scroll position. */
export const hearPlace: ((event: LayoutChangeEvent) => void) | undefined = undefined;
