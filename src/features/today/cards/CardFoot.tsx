import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { cardStyles } from './cardStyles';

/** Below this window height, for example in a zoomed-in browser page, a wide window has two columns. */
const LOW = 560;
/** Below this window height, the action buttons don't fit above the text, so they are next to it. */
const MIN_STACKED = 600;
/** Height of the header and the tab bar. */
const BARS = 210;
/** Height of the action buttons at full size. */
const RAIL = 260;

/** Returns whether the window is too short to stack everything, but wide enough for two columns. */
export function useIsLow() {
  const { width, height } = useWindowDimensions();
  return height < LOW && width > height;
}

/** Stacks the two parts of a card, or puts them side by side in a short window. */
export function CardHalves({ children }: { children: [upper: ReactNode, lower: ReactNode] }) {
  const isLow = useIsLow();
  if (!isLow) return <>{children}</>;
  const [upper, lower] = children;
  return (
    <View style={styles.halves}>
      <View style={styles.half}>{upper}</View>
      <View style={[styles.half, styles.lower]}>{lower}</View>
    </View>
  );
}

/** The lower part of a card: its text (`children`) and its action buttons (`rail`). */
export function CardFoot({ rail, children }: { rail: ReactNode; children: ReactNode }) {
  const { height } = useWindowDimensions();
  const isBeside = height < MIN_STACKED;
  const scale = Math.max(0.4, Math.min(0.8, (height - BARS) / RAIL));
  return (
    <View style={[cardStyles.foot, cardStyles.column, isBeside && styles.lowFoot]}>
      <View style={[cardStyles.rail, isBeside && [styles.beside, { transform: [{ scale }] }]]}>{rail}</View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  halves: { flex: 1, flexDirection: 'row' },
  half: { flex: 1 },
  lower: { justifyContent: 'flex-end' },
  lowFoot: { flexShrink: 1, paddingRight: 76 },
  beside: { top: 'auto', bottom: 0, transformOrigin: 'right bottom' },
});
