import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { CategoryPlaceholderImage } from '@/ui/kit/poster/CategoryPlaceholderImage';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Item whose image is the cover. Without it, the category's placeholder is displayed. */
  item?: Item;
  category: string;
  /** Displayed in a dashed frame instead of an image. `null` leaves the frame empty. */
  empty?: ReactNode;
  isNew?: boolean;
}

export function ListCover({ item, category, empty, isNew }: Props) {
  const { Colors } = useTheme().Theme;
  const frame = { backgroundColor: Colors.WHITE, borderColor: empty === undefined ? Colors.WHITE : Colors.C7C7CC };
  return (
    <View style={styles.stack}>
      <View style={[styles.sheet, styles.below, { backgroundColor: Colors.D1D1D6 }]} />
      <View style={[styles.sheet, frame, empty !== undefined && styles.dashed]}>
        {empty === undefined ? (
          item ? (
            <ItemDisplayImage item={item} hideEars style={styles.picture} />
          ) : (
            <CategoryPlaceholderImage category={category} />
          )
        ) : (
          empty
        )}
      </View>
      {isNew ? <View role="img" aria-label="New" style={[styles.dot, { backgroundColor: Colors.PERSIMMON }]} /> : null}
    </View>
  );
}

const COVER_SIZE = 100;

const styles = StyleSheet.create({
  stack: { width: COVER_SIZE + 4, height: COVER_SIZE + 4 },
  sheet: {
    width: COVER_SIZE,
    height: COVER_SIZE,
    borderRadius: 8,
    borderWidth: 2,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  below: { position: 'absolute', top: 4, left: 4, borderWidth: 0 },
  dashed: { borderStyle: 'dashed' },
  picture: { resizeMode: 'cover' },
  dot: { position: 'absolute', top: -4, right: -2, width: 12, height: 12, borderRadius: 6 },
});
