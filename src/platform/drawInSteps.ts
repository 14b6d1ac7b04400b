import type { FlatList } from 'react-native';

/** Call it with a mounted list. Undefined on phones, which scroll independently of rendering. */
export const drawInSteps: ((list: FlatList | null) => void) | undefined = undefined;
