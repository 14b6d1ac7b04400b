import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/core/types';
import { ItemPoster } from '@/ui/kit/poster/ItemPoster';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { posterHeight } from '../PosterRow';

interface Props {
  items: Item[];
  /** Width and height of the whole mosaic. */
  size: number;
  label: string;
  onPress(): void;
}

const CELLS = [0, 1, 2, 3];

const shuffled = <T,>(all: T[]) =>
  all
    .map((one) => [Math.random(), one] as const)
    .sort(([one], [other]) => one - other)
    .map(([, one]) => one);

export function ItemMosaic({ items, size, label, onPress }: Props) {
  const [drawn, setDrawn] = useState<{ of: Item[]; covers: Item[] }>();
  if (drawn?.of !== items) {
    const [first, ...others] = items.filter(({ image }) => image);
    setDrawn({ of: items, covers: first ? [first, ...shuffled(others)] : [] });
  }
  const side = size / 2 - 1;
  const cover = (at: number) => {
    const item = drawn?.covers[at] ?? drawn?.covers[0];
    if (!item) return null;
    // Show the top of the poster, because cropping it to the middle would cut through the title.
    const height = posterHeight(item.categories?.[0], side);
    return (
      <View style={{ width: side, height }}>
        <ItemPoster item={item} style={styles.cover} />
      </View>
    );
  };

  return (
    <TouchableButton
      aria-label={label}
      activeOpacity={0.8}
      style={[styles.mosaic, { width: size, height: size }]}
      onPress={onPress}
    >
      {CELLS.map((at) => (
        <View key={at} style={[styles.cell, { width: side, height: side }]}>
          {cover(at)}
        </View>
      ))}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  mosaic: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 2,
    borderRadius: 14,
    overflow: 'hidden',
    boxShadow: [{ offsetX: 0, offsetY: 18, blurRadius: 36, color: 'rgba(0, 0, 0, 0.45)' }],
  },
  cover: { resizeMode: 'cover' },
  cell: { overflow: 'hidden', backgroundColor: DefaultColors.WHITE_20 },
});
