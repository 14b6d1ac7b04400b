import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { identity } from '@/core/items/identity';
import { nameOf } from '@/core/nameOf';
import { wholeFeed } from '@/core/PagedFeed';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { StarFullIcon } from '@/ui/icons/StarIcon';
import { PagedList } from '@/ui/kit/PagedList';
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

const renderTile = (item: Item) => <Tile item={item} />;
const renderRatedTile = (item: Item) => <Tile item={item} rating={item.rating} />;

export const BundleRow = ({ items, showRatings }: Props) => (
  <PagedList
    horizontal
    feed={wholeFeed(items, identity.getRowKey)}
    row={showRatings ? renderRatedTile : renderTile}
    label="Titles"
    empty=""
    placeholder={WIDTH}
    gap={8}
    contentContainerStyle={styles.row}
  />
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
  row: { paddingHorizontal: Constants.FEED_SIDE },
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
