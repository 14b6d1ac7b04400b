import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cardStyles } from './cardStyles';

/** In a wide window that is shorter than this, such as a zoomed-in browser page, cards have two columns. */
const MIN_ONE_COLUMN_HEIGHT = 560;
/** If the space between the system's bars is lower than this, the action buttons are next to the text, not above it. */
const MIN_STACKED_HEIGHT = 600;
/** Height of the header and the tab bar together. */
const BARS_HEIGHT = 210;
/** Size of the column of action buttons, unless it is scaled down. */
const RAIL_HEIGHT = 260;
const RAIL_WIDTH = 76;

/** Returns whether the window is too short to stack everything, but wide enough for two columns. */
export function useIsShortWindow() {
  const { width, height } = useWindowDimensions();
  return height < MIN_ONE_COLUMN_HEIGHT && width > height;
}

/** Stacks the two parts of a card, or puts them side by side in a short window. */
export function CardHalves({ children }: { children: [upper: ReactNode, lower: ReactNode] }) {
  const isShort = useIsShortWindow();
  if (!isShort) return <>{children}</>;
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
  const { top, bottom } = useSafeAreaInsets();
  const height = useWindowDimensions().height - top - bottom;
  const isBeside = height < MIN_STACKED_HEIGHT;
  const scale = Math.max(0.4, Math.min(0.8, (height - BARS_HEIGHT) / RAIL_HEIGHT));
  return (
    <View
      style={[cardStyles.foot, cardStyles.column, isBeside && [styles.lowFoot, { paddingRight: RAIL_WIDTH * scale }]]}
    >
      <View style={[cardStyles.rail, isBeside && [styles.beside, { transform: [{ scale }] }]]}>{rail}</View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  halves: { flex: 1, flexDirection: 'row' },
  half: { flex: 1 },
  lower: { justifyContent: 'flex-end' },
  lowFoot: { flexShrink: 1 },
  beside: { top: 'auto', bottom: 0, transformOrigin: 'right bottom' },
});
