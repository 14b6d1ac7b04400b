import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { cardStyles } from './cardStyles';

/** Less than this leaves no room for the rail above the words: a browser's page that is enlarged, for one. */
const LOW = 560;

/** The lower part of a card: its words, and its rail over their right end, or beside them in a low, wide window. */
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
