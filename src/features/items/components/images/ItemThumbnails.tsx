import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { Gradient } from '@/platform/Gradient';
import { pictureColors } from '@/platform/pictureColors';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from './ItemDisplayImage';

interface Props {
  items?: Item[];
  categories?: string[];
  width: number;
  height: number;
  children?: ReactNode;
}

const TINTS = { count: 2 };

/** The posters of several items as one image, tinted with the colors of the first one. */
export function ItemThumbnails({ items = [], categories, width, height, children }: Props) {
  const { Colors } = useTheme().Theme;
  const first = items[0]?.image;
  const [tints, setTints] = useState<{ of?: string; colors: string[] }>();

  useEffect(() => {
    let isOpen = true;
    const show = (colors: string[]) => isOpen && setTints({ of: first, colors });
    if (!first) show([]);
    else
      pictureColors(first, TINTS).then(
        (pixels) => show(pixels.map((pixel) => `rgba(${pixel.join(', ')}, 0.3)`)),
        () => show([]),
      );
    return () => void (isOpen = false);
  }, [first]);

  const isReady = !!tints && tints.of === first && items.length > 0;
  const isSquare = Constants.ITEM_IMAGE_SCALING[categories?.[0] ?? ''] === 1;
  const [from, to] = tints?.colors ?? [];
  return (
    <View style={[styles.row, styles.clip, { width, height, backgroundColor: Colors.EEEEEE }]}>
      {isReady ? isSquare ? <Squares items={items} /> : <Rectangles items={items} /> : null}
      {isReady && from && to ? (
        <Gradient colors={[from, to]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={StyleSheet.absoluteFill} />
      ) : null}
      {isReady ? children : null}
    </View>
  );
}

const Tile = ({ item, weight = 1 }: { item?: Item; weight?: number }) =>
  item ? (
    <View style={[styles.clip, { flex: weight }]}>
      <ItemDisplayImage item={item} hideEars style={styles.cover} />
    </View>
  ) : null;

function Squares({ items: [one, two, three, four, five, six] }: { items: Item[] }) {
  const hasSecondRow = !!six;
  return (
    <>
      <Tile item={one} weight={1.6} />
      {two ? (
        <View style={styles.part}>
          <Tile item={two} weight={three && four && !hasSecondRow ? 1.8 : 1} />
          {three ? (
            <View style={[styles.part, styles.row]}>
              <Tile item={three} />
              <Tile item={four} />
            </View>
          ) : null}
          {hasSecondRow ? (
            <View style={[styles.part, styles.row]}>
              <Tile item={five} />
              <Tile item={six} />
            </View>
          ) : null}
        </View>
      ) : null}
    </>
  );
}

function Rectangles({ items: [one, two, three, four, five] }: { items: Item[] }) {
  return (
    <>
      <Tile item={one} />
      {two ? (
        <View style={[styles.part, styles.row]}>
          <View style={styles.part}>
            <Tile item={two} />
            <Tile item={five} />
          </View>
          {three ? (
            <View style={styles.part}>
              <Tile item={three} />
              {five ? <Tile item={four} /> : null}
            </View>
          ) : null}
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  part: { flex: 1 },
  clip: { overflow: 'hidden' },
  cover: { resizeMode: 'cover' },
});
