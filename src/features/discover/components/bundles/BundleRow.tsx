import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { StarFullIcon } from '@/ui/icons/StarIcon';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  items: Item[];
  showRatings?: boolean;
}

const SQUARE = ['Restaurants', 'Places', 'Podcasts'];
const PLACES = ['Restaurants', 'Places'];
const WIDTH = 104;

export const BundleRow = ({ items, showRatings }: Props) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
    {items.map((item, at) => (
      <ErrorBoundary key={item._id ?? at} of={item} fallback={null}>
        <Tile item={item} rating={showRatings ? item.rating : undefined} />
      </ErrorBoundary>
    ))}
  </ScrollView>
);

function Tile({ item, rating }: { item: Item; rating?: number | null }) {
  const { TextStyles } = useTheme().Theme;
  const category = item.categories?.[0] ?? '';
  const name = nameOf(item);
  return (
    <TouchableButton
      role="link"
      aria-label={rating ? `${name}, ${rating === 1 ? '1 star' : `${rating} stars`}` : name}
      style={styles.tile}
      onPress={() => push('ItemDetail', { item: { ...item } })}
    >
      <View style={[styles.poster, { height: SQUARE.includes(category) ? WIDTH : 160 }]}>
        <ItemDisplayImage
          item={item}
          hideEars
          showTitleOnPlaceholder={!PLACES.includes(category)}
          style={styles.picture}
        />
        {rating ? (
          <>
            <Gradient colors={['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.9)']} style={styles.fade} />
            <View style={styles.rating}>
              <StarFullIcon size={16} fill={DefaultColors.WHITE} />
              <Text style={[TextStyles.small, TextStyles.semiBold, styles.white]}>{rating}</Text>
            </View>
          </>
        ) : null}
      </View>
      {PLACES.includes(category) ? (
        <>
          <Text numberOfLines={1} style={[TextStyles.small, TextStyles.bold, styles.name]}>
            {item.title}
          </Text>
          {item.address ? (
            <Text numberOfLines={1} style={TextStyles.small}>
              {item.address}
            </Text>
          ) : null}
        </>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: Constants.FEED_SIDE },
  tile: { width: WIDTH },
  poster: { width: WIDTH, borderRadius: 4, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 56 },
  rating: {
    position: 'absolute',
    left: 5,
    bottom: 5,
    width: 32,
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
  },
  white: { color: DefaultColors.WHITE },
  name: { marginTop: 8 },
});
