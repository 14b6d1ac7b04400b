import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Height of a row, or its width in a horizontal list. */
  size: number;
  columns: number;
  gap: number;
  horizontal: boolean;
}

/** Rows of at least this height look like a card. Smaller ones look like a small picture with two lines of text. */
const CARD_MIN_SIZE = 120;
const BREATH_MS = 900;

/** Gray rows that fill the window while a list loads. */
export function Placeholders({ size, columns, gap, horizontal }: Props) {
  const { Colors } = useTheme().Theme;
  const { width, height } = useWindowDimensions();
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    // Don't count this as an interaction, because in browsers, lists render more rows only between interactions.
    const to = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: BREATH_MS,
        isInteraction: false,
        useNativeDriver: Platform.OS !== 'web',
      });
    const breath = Animated.loop(Animated.sequence([to(0.5), to(1)]));
    breath.start();
    return () => breath.stop();
  }, [opacity]);

  const lines = Math.ceil((horizontal ? width : height) / (size + gap));
  const grey = { backgroundColor: Colors.EEEEEE };
  return (
    <Animated.View
      role="status"
      aria-label="Loading"
      style={[styles.rows, horizontal ? styles.row : columns > 1 && styles.grid, { gap, opacity }]}
    >
      {Array.from({ length: lines * columns }, (_, at) =>
        horizontal ? (
          <View key={at} style={[styles.card, grey, { width: size }]} />
        ) : columns > 1 ? (
          <View key={at} style={[styles.card, grey, { height: size, width: `${100 / columns - 2}%` }]} />
        ) : size >= CARD_MIN_SIZE ? (
          <View key={at} style={[styles.line, { height: size }]}>
            <View style={[styles.card, styles.fill, grey]} />
          </View>
        ) : (
          <View key={at} style={[styles.line, { height: size }]}>
            <View style={[styles.picture, grey, { width: size * 0.6, height: size * 0.6 }]} />
            <View style={styles.texts}>
              <View style={[styles.text, grey]} />
              <View style={[styles.text, styles.short, grey]} />
            </View>
          </View>
        ),
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  rows: { overflow: 'hidden' },
  row: { flexDirection: 'row', height: '100%' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 6 },
  card: { borderRadius: 8 },
  fill: { flex: 1, alignSelf: 'stretch' },
  picture: { borderRadius: 8 },
  texts: { flex: 1, gap: 8 },
  text: { height: 10, borderRadius: 5, width: '60%' },
  short: { width: '35%' },
});
