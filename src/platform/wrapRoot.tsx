import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

/** Wraps the app in the view that gestures require. */
export function wrapRoot<Props extends object>(Component: ComponentType<Props>): ComponentType<Props> {
  return function GestureRoot(props: Props) {
    return (
      <GestureHandlerRootView style={styles.root}>
        <Component {...props} />
      </GestureHandlerRootView>
    );
  };
}

const styles = StyleSheet.create({ root: { flex: 1 } });
