import { useSyncExternalStore, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

const layers = new Set<object>();
const listeners = new Set<() => void>();
const notify = () => listeners.forEach((listener) => listener());
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Hides the screens from screen readers until the returned function is called. */
export function coverScreens() {
  const layer = {};
  layers.add(layer);
  notify();
  return () => {
    layers.delete(layer);
    notify();
  };
}

/**
 * Contains the screens. On phones, screen readers skip them while a layer covers them. In browsers, `modalFocus` takes
 * care of that.
 */
export function BelowLayers({ children }: PropsWithChildren) {
  const isCovered = useSyncExternalStore(subscribe, () => layers.size > 0);
  // If this view were collapsable, it would come and go with `aria-hidden`, and all screens would be attached again.
  return (
    <View aria-hidden={isCovered} collapsable={false} style={styles.screens}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
