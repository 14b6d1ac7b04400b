import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The window's insets when the app starts. Null if there is no window yet. */
export const initialEdges = initialWindowMetrics;
