import type { FlatList } from 'react-native';

/** For the `ref` of a list. Phones draw what a list adds beside the scrolling already. */
export const drawInSteps: ((list: FlatList | null) => void) | undefined = undefined;
