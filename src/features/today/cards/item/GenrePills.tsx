import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ItemCard } from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import { Device } from '@/core/Device';
import { useStores } from '@/features/stores/StoreContext';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export const GenrePills = observer(function GenrePills({ item }: { item: ItemCard }) {
  const { todayStore } = useStores();
  const { TextStyles } = useTheme().Theme;
  /** Index of the first genre that doesn't fit into the visible rows. */
  const [cut, setCut] = useState(Infinity);
  const rows = item.sponsored || Device.isVeryShortDevice() ? ONE_ROW_HEIGHT : TWO_ROWS_HEIGHT;
  const genres = (item.categories?.[0] === 'Books' ? item.tags : item.subcategories) ?? [];
  const category = CategoryHelper.format(item.categories) ?? '';
  if (!genres.length) return null;

  return (
    <View role="group" aria-label="Genres" style={[styles.pills, { maxHeight: rows }]}>
      {genres.map((genre, index) => {
        const open = todayStore.isGenreActive(category, genre);
        const press = () => {
          const about = { item, origin: `${todayStore.todayOrigin} | Item Card` };
          if (open) todayStore.removeGenreTab(category, genre, about);
          else void todayStore.addGenreTab(category, genre, about);
        };
        return (
          <TouchableButton
            key={`${genre}${index}`}
            aria-label={genre}
            aria-pressed={open}
            aria-hidden={index >= cut}
            // Focusing a hidden genre would scroll the visible rows away.
            tabIndex={index >= cut ? -1 : 0}
            // Add 1, because in browsers `hitSlop` starts inside the border.
            hitSlop={{ top: PADDING_TOP + 1, bottom: GAP + 1 }}
            style={[styles.pill, open && styles.open]}
            onLayout={({ nativeEvent: { layout } }) =>
              setCut((now) => (layout.y < rows - GAP ? Math.max(now, index + 1) : Math.min(now, index)))
            }
            onPress={press}
          >
            <Text numberOfLines={1} style={[TextStyles.small, { color: open ? BLACK : WHITE_80 }]}>
              {genre}
            </Text>
          </TouchableButton>
        );
      })}
    </View>
  );
});

const { BLACK, WHITE, WHITE_50, WHITE_80 } = DefaultColors;
/** Space above the pills that belongs to their touch area. */
const PADDING_TOP = 8;
const GAP = 10;
const ONE_ROW_HEIGHT = PADDING_TOP + 26 + GAP;
const TWO_ROWS_HEIGHT = ONE_ROW_HEIGHT + 26 + GAP;

const styles = StyleSheet.create({
  pills: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 6,
    rowGap: GAP,
    paddingTop: PADDING_TOP,
    paddingBottom: GAP,
    marginBottom: -GAP,
    overflow: 'hidden',
  },
  pill: {
    maxWidth: '100%',
    height: 26,
    paddingHorizontal: 10,
    borderRadius: 13,
    borderWidth: 1,
    borderColor: WHITE_50,
    justifyContent: 'center',
  },
  open: { backgroundColor: WHITE, borderColor: BLACK },
});
