import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { NavigationHeaders } from '../NavigationHeaders';

interface Props {
  onBack(): void;
  /** Color of the arrow. */
  tint?: string;
  /** `BarButton`s at the right end. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/**
 * Top bar for a page that doesn't have the navigator's header. Place it below the status bar to match that header's
 * layout.
 */
export const PageBar = ({ onBack, tint, children, style }: Props) => (
  <View style={[styles.bar, style]}>
    {NavigationHeaders.backIcon(onBack, tint ? { tintColor: tint } : undefined)}
    <View style={styles.actions}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  actions: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
});
