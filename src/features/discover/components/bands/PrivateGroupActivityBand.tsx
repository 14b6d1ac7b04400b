import { Animated, StyleSheet, View } from 'react-native';
import { discoverEvents } from '@/analytics/events/discover';
import { itemEvents } from '@/analytics/events/items';
import type { Band } from '@/api/feeds/BandCall';
import { ItemService } from '@/api/ItemService';
import { nameOf } from '@/core/nameOf';
import type { Item, User } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { bandCategory } from './bandCategory';
import { BandPlaceholder } from './BandPlaceholder';
import type { BandCardProps } from './BandRow';
import { BandShowAll } from './BandShowAll';
import { BaseBand, type BandProps } from './BaseBand';
import { posterHeight } from './ItemBandCard';

type ActivityItem = Item & { sourceUser?: User; type?: string };

const WIDTH = 87;
const MAX_ITEMS = 8;

export function PrivateGroupActivityBand(props: BandProps) {
  const { categories, origin } = props;
  const category = categories?.[0];
  const height = posterHeight(category, WIDTH);
  const showAll = (band: Band) => {
    discoverEvents.pressedDiscoverBandShowMore({ band, categories, origin });
    const { title } = band;
    // The band repeats an item for each member who likes it. The "See all" page doesn't show the members, so it gets
    // each item only once.
    const keys = band.data.map((item) => ItemService.itemKey(item as Item));
    const data = band.data.filter((_, at) => keys.indexOf(keys[at]!) === at);
    push('BandDeeplink', { band: { ...band, data }, category, title, origin: `${origin} See All | ${title}` });
  };
  return (
    <BaseBand<ActivityItem>
      {...props}
      isEmbedded={false}
      enableActiveItemAnimation
      BandItem={PrivateActivityItemCard}
      bandItemWidth={WIDTH}
      BandPlaceholder={<BandPlaceholder itemWidth={WIDTH} itemHeight={height} />}
      // Two members may have liked the same item.
      keyExtractor={(item, at) =>
        item.thirdPartyId || item._id
          ? `${ItemService.itemKey(item)}_${item.sourceUser?._id}`
          : `${item.type ?? 'banditem'}_${at}`
      }
      maxItemsToShow={MAX_ITEMS}
      renderBandEndItem={(band) =>
        band.data.length > MAX_ITEMS ? (
          <BandShowAll style={{ width: 70, height }} onPress={() => showAll(band)} />
        ) : null
      }
      onBandItemView={(item, { club }) =>
        itemEvents.viewedItemCard({ item, origin, addTipContext: false, club, Category: bandCategory(categories) })
      }
    />
  );
}

export function PrivateActivityItemCard(props: BandCardProps<ActivityItem>) {
  const { data: item, origin, itemWidth = WIDTH, upstreamAnimationValue: value } = props;
  const { Colors } = useTheme().Theme;
  const { categories, thirdPartyId, sourceUser } = item;
  return (
    <TouchableButton
      role="link"
      aria-label={nameOf(item)}
      activeOpacity={0.8}
      onPress={() => push('ItemDetail', { item: { ...item }, thirdPartyId, type: categories?.[0], origin })}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, { opacity: value }]} />
      <View
        style={[
          styles.poster,
          {
            width: itemWidth,
            height: posterHeight(categories?.[0], itemWidth),
            borderColor: Colors.BLACK_08,
            backgroundColor: Colors.EEEEEE,
          },
        ]}
      >
        <ItemDisplayImage item={item} hideEars showTitleOnPlaceholder style={styles.picture} />
        <Gradient colors={['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.8)']} style={styles.foot}>
          <View style={styles.coin}>
            <Avatar user={sourceUser} size={23} />
          </View>
        </Gradient>
      </View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  shade: {
    borderRadius: 5,
    boxShadow: [{ offsetX: 8, offsetY: 28, blurRadius: 15, color: 'rgba(0, 0, 0, 0.4)' }],
  },
  poster: { borderWidth: 1, borderRadius: 5, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  foot: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 32, paddingLeft: 4 },
  coin: {
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.WHITE,
  },
});
