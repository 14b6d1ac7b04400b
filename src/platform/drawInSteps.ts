import type { FlatList } from 'react-native';

/** For a list that has been mounted. Phones scroll beside what the app draws. */
export const drawInSteps: ((list: FlatList | null) => void) | undefined = undefined;
