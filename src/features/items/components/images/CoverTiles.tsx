import { StyleSheet, View } from 'react-native';
import type { Item } from '@/core/types';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from './ItemDisplayImage';

const TILES = [0, 1, 2, 3];

/** The covers of the first four items, as one square. */
export function CoverTiles({ items, size = 80 }: { items: readonly (Item | null | undefined)[]; size?: number }) {
  const { Colors } = useTheme().Theme;
  const tile = { width: size / 2, height: size / 2 };
  return (
    <View style={[styles.square, { width: size, height: size, backgroundColor: Colors.E5E5EA }]}>
      {TILES.map((at) => (
        <View key={at} style={[styles.tile, tile]}>
          {items[at] ? <ItemDisplayImage item={items[at]} hideEars style={styles.cover} /> : null}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  square: { flexDirection: 'row', flexWrap: 'wrap', borderRadius: 4, overflow: 'hidden' },
  tile: { overflow: 'hidden' },
  cover: { resizeMode: 'cover' },
});
