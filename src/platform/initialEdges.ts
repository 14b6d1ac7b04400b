import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The window's edges as they are when the app starts; unknown while it has no window yet. */
export const initialEdges = initialWindowMetrics;
