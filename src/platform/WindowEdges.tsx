import type { PropsWithChildren } from 'react';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { initialEdges } from './initialEdges';

/**
 * Insets of the system bars: status bar, notch, navigation buttons. Measured before the first render, so that style
 * sheets can use them. Use `useSafeAreaInsets` for content that must adjust when the device rotates.
 */
export const windowEdges = { top: 0, right: 0, bottom: 0, left: 0, ...initialEdges?.insets };

function Measured({ children }: PropsWithChildren) {
  Object.assign(windowEdges, useSafeAreaInsets());
  return children;
}

/** Renders nothing until the insets are known. */
export const WindowEdges = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialEdges}>
    <Measured>{children}</Measured>
  </SafeAreaProvider>
);
