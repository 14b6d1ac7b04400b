import type { LayoutChangeEvent } from 'react-native';

/** For `onLayout` of a list. Undefined on phones, where lists know their scroll position. */
export const hearPlace: ((event: LayoutChangeEvent) => void) | undefined = undefined;
