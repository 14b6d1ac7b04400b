import { useSyncExternalStore, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

const layers = new Set<object>();
const watchers = new Set<() => void>();
const tell = () => watchers.forEach((watcher) => watcher());
const watch = (watcher: () => void) => {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
};

/** Hides the screens from screen readers until the returned function is called. */
export function coverScreens() {
  const layer = {};
  layers.add(layer);
  tell();
  return () => {
    layers.delete(layer);
    tell();
  };
}

/**
 * Contains the screens. On phones, screen readers skip them while a layer covers them. In browsers, `modalFocus` takes
 * care of that.
 */
export function BelowLayers({ children }: PropsWithChildren) {
  const isCovered = useSyncExternalStore(watch, () => layers.size > 0);
  // Without `collapsable`, this view would come and go with `aria-hidden`, and all screens would be attached again.
  return (
    <View aria-hidden={isCovered} collapsable={false} style={styles.screens}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
