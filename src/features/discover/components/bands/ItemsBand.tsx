import { discoverEvents } from '@/analytics/events/discover';
import { itemEvents } from '@/analytics/events/items';
import type { Band } from '@/api/feeds/BandCall';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { jumpToTab, push } from '@/nav/navigationRef';
import { bandCategory } from './bandCategory';
import { BandPlaceholder } from './BandPlaceholder';
import { BandShowAll } from './BandShowAll';
import { BaseBand, type BandProps } from './BaseBand';
import { ItemBandCard, posterHeight } from './ItemBandCard';

const WIDTH = 140;
const MAX_ITEMS = 8;

export function ItemsBand(props: BandProps) {
  const { categories, origin } = props;
  const height = posterHeight(categories?.[0], WIDTH);

  const showAll = (band: Band) => {
    discoverEvents.pressedDiscoverBandShowMore({ band, categories, origin });
    const category = categories?.[0];
    const { title } = band;
    if (band.key === Constants.DISCOVER_BANDS.FROM_YOUR_SAVES) jumpToTab('My Stuff', { defaultCategory: category });
    else push('BandDeeplink', { band, category, title, origin: `${origin} See All | ${title}` });
  };
  return (
    <BaseBand<Item>
      {...props}
      isEmbedded={false}
      enableActiveItemAnimation
      BandItem={ItemBandCard}
      bandItemWidth={WIDTH}
      BandPlaceholder={<BandPlaceholder itemWidth={WIDTH} itemHeight={height} />}
      keyExtractor={(item) => ItemService.itemKey(item)}
      maxItemsToShow={MAX_ITEMS}
      renderBandEndItem={(band) =>
        band.data.length > MAX_ITEMS ? (
          <BandShowAll style={{ width: 100, height }} onPress={() => showAll(band)} />
        ) : null
      }
      onBandItemView={(item, { title }) =>
        itemEvents.viewedItemCard({
          item,
          origin: `${origin} | ${title}`,
          addTipContext: false,
          Category: bandCategory(categories),
        })
      }
    />
  );
}
