import { discoverEvents } from '@/analytics/events/discover';
import { listEvents } from '@/analytics/events/lists';
import type { Band } from '@/api/feeds/BandCall';
import { Constants } from '@/core/Constants';
import type { List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { bandCategory } from './bandCategory';
import { BandPlaceholder } from './BandPlaceholder';
import type { BandCardProps } from './BandRow';
import { BandShowAll } from './BandShowAll';
import { BaseBand, type BandProps } from './BaseBand';
import { ListBandCard } from './ListBandCard';

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.LIST;
const placeholder = <BandPlaceholder itemWidth={WIDTH} itemHeight={HEIGHT} />;

const reportView = ({ categories, origin }: BandProps, list: List | undefined, { title }: Band) => {
  if (list?._id)
    listEvents.viewedListCard({ list, origin: `${origin} | ${title}`, Category: bandCategory(categories) });
};

export function ListsBand(props: BandProps) {
  const { bandLayout, categories, origin } = props;
  const category = categories?.[0];
  const maxLists = bandLayout.key === Constants.DISCOVER_BANDS.FOLLOWED_LISTS ? 8 : null;
  const showAll = (band: Band) => {
    discoverEvents.pressedListSeeAll({ band, categories, origin });
    push('ListOfLists', { title: band.title, data: band.data as List[], bandKey: band.key, category });
  };
  return (
    <BaseBand<List>
      {...props}
      BandItem={ListBandCard}
      bandItemWidth={WIDTH}
      BandPlaceholder={placeholder}
      maxItemsToShow={maxLists}
      defaultMinItemsToShow={bandLayout.itemFeaturedLists ? 1 : undefined}
      renderBandEndItem={(band) =>
        band.data.length > (maxLists ?? 0) ? <BandShowAll style={styles.end} onPress={() => showAll(band)} /> : null
      }
      onBandItemView={(list, band) => reportView(props, list, band)}
    />
  );
}

/** A list with a picture. If `type` is "streaming", the picture is the logo of the streaming service. */
interface WrappedList {
  type?: string;
  list: List;
  thumbImage?: string;
  image?: string;
}

export const WrappedListsBand = (props: BandProps) => (
  <BaseBand<WrappedList>
    {...props}
    BandItem={WrappedListBandCard}
    bandItemWidth={WIDTH}
    BandPlaceholder={placeholder}
    onBandItemView={({ list }, band) => reportView(props, list, band)}
  />
);

export const WrappedListBandCard = ({ data, ...props }: BandCardProps<WrappedList>) => {
  const { list, type, thumbImage, image } = data;
  return <ListBandCard {...props} data={list} logo={type === 'streaming' ? (thumbImage ?? image) : undefined} />;
};

const styles = { end: { width: 100, height: HEIGHT } };
