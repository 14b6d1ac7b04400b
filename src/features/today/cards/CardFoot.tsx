import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { cardStyles } from './cardStyles';

/** Below this window height, for example in an enlarged browser page, the rail doesn't fit above the text. */
const LOW = 560;

/** The lower part of a card: its text, with the rail above the right end, or beside it in a low, wide window. */
export function CardFoot({ rail, children }: { rail: ReactNode; children: ReactNode }) {
  const { width, height } = useWindowDimensions();
  const isLow = height < LOW && width > height;
  return (
    <View style={[cardStyles.foot, cardStyles.column, isLow && styles.lowFoot]}>
      <View style={[cardStyles.rail, isLow && styles.beside]}>{rail}</View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  lowFoot: { flexShrink: 1, paddingRight: 76 },
  beside: { top: 'auto', bottom: 0, transform: [{ scale: 0.8 }], transformOrigin: 'right bottom' },
});
