import type { FlatList } from 'react-native';

/**
 * Keeps a mounted list scrolling smoothly while it renders more rows. Undefined on phones, which scroll independently
 * of rendering.
 */
export const drawInSteps: ((list: FlatList | null) => void) | undefined = undefined;
