import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

export function FeedRow({ children }: { children: ReactNode }) {
  const { Colors } = useTheme().Theme;
  return (
    <View style={[styles.row, { backgroundColor: Colors.ITEM_BACKGROUND, borderColor: Colors.FEED_BACKGROUND }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ row: { borderBottomWidth: 8 } });

export const feedStyles = StyleSheet.create({
  list: { flex: 1 },
  content: { ...Columns.grid, paddingBottom: 60 },
});
