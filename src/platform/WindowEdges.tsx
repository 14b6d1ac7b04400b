import type { PropsWithChildren } from 'react';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { initialEdges } from './initialEdges';

/**
 * How far the system's own bars reach into the window: status bar, notch, navigation buttons. Measured before the first
 * screen is drawn, so also style sheets can use them. What must follow a turn of the device takes `useSafeAreaInsets`.
 */
export const windowEdges = { top: 0, right: 0, bottom: 0, left: 0, ...initialEdges?.insets };

function Measured({ children }: PropsWithChildren) {
  Object.assign(windowEdges, useSafeAreaInsets());
  return children;
}

/** Draws nothing before the edges are known. */
export const WindowEdges = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialEdges}>
    <Measured>{children}</Measured>
  </SafeAreaProvider>
);
