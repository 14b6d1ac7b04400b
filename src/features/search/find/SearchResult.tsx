import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { display } from '@/core/items/display';
import { NumberHelper } from '@/core/NumberHelper';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ItemDogear, type ActiveStreaming } from '@/features/items/components/images/ItemDogear';
import { openItem } from '@/features/items/components/views/openItem';
import { StarFullIcon } from '@/ui/icons/StarIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { SearchCardAction } from './SearchCardAction';

interface Props {
  item: Item;
  /** The streaming services selected as filters. */
  activeStreaming?: ActiveStreaming;
  origin?: string;
}

/** The number of ratings is displayed only if it is greater than this. */
const MIN_SHOWN_RATINGS = 50;

/** Returns a description such as "Movie, 2019, Drama" or "Book, 2005, By A and B". */
export function descriptionOf(item: Item) {
  const category = item.categories?.[0] ?? '';
  const year = item.releaseDate ? new Date(item.releaseDate).getUTCFullYear() : NaN;
  const authors = display.getBookAuthors(item);
  const isKnown = ['Movies', 'Shows', 'Podcasts'].includes(category);
  const last = authors.length ? `By ${authors.join(' and ')}` : isKnown && item.subcategories?.[0];
  return [Constants.TRUE_SINGULAR_CATEGORY[category], year || '', last].filter(Boolean).join(', ');
}

export function SearchResult({ item, activeStreaming, origin }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { averageRating, totalRatings = 0 } = item;
  const isSquare = item.categories?.includes('Podcasts');
  return (
    <View style={styles.row}>
      <TouchableButton activeOpacity={0.7} style={styles.about} onPress={() => openItem(item, { origin })}>
        <View style={[styles.picture, isSquare && styles.square]}>
          <ItemDisplayImage item={item} hideEars />
        </View>
        <View style={styles.words}>
          <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold]}>
            {item.title}
          </Text>
          <Text numberOfLines={1} style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>
            {descriptionOf(item)}
          </Text>
          {averageRating ? (
            <View style={styles.rating}>
              <StarFullIcon size={18} fill={Colors.BLACK} />
              <Text style={TextStyles.regular}>
                {Number.isInteger(averageRating) ? averageRating.toFixed(1) : averageRating}
                {totalRatings > MIN_SHOWN_RATINGS ? (
                  <Text style={{ color: Colors.BLACK_70 }}> ({NumberHelper.abbreviateNumber(totalRatings)})</Text>
                ) : null}
              </Text>
            </View>
          ) : null}
          <View style={styles.service}>
            <ItemDogear item={item} height={24} position="inline" activeStreaming={activeStreaming} />
          </View>
        </View>
      </TouchableButton>
      <SearchCardAction item={item} origin={origin} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 68, flexDirection: 'row', alignItems: 'center', paddingLeft: 20, paddingRight: 8 },
  about: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16 },
  picture: { width: 44, height: 66, borderRadius: 4, overflow: 'hidden' },
  square: { height: 44 },
  words: { flex: 1, gap: 4 },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  service: { alignItems: 'flex-start' },
});
