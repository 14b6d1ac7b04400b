import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The window's insets when the app starts. Unknown until it has a window. */
export const initialEdges = initialWindowMetrics;
