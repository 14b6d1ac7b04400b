import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

/** The ground of a card in a feed, with a gap to the next. */
export function FeedRow({ children }: { children: ReactNode }) {
  const { Colors } = useTheme().Theme;
  return (
    <View style={[styles.row, { backgroundColor: Colors.ITEM_BACKGROUND, borderColor: Colors.FEED_BACKGROUND }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ row: { borderBottomWidth: 8 } });

/** Of the list round such rows: no wider than can be read. */
export const feedStyles = StyleSheet.create({
  list: { flex: 1 },
  content: { ...Columns.grid, paddingBottom: 60 },
});
