import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { Band } from '@/api/feeds/BandCall';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import { wholeFeed } from '@/core/PagedFeed';
import { TextHelper } from '@/core/TextHelper';
import type { Item, List } from '@/core/types';
import { useStable } from '@/core/useStable';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { ExploreFeedConfig } from '@/features/search/ExploreFeedConfig';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { ListBandCard } from '../components/bands/ListBandCard';
import { LargeItemViewTip } from './LargeItemViewTip';
import { pageStyles } from './pageStyles';
import { useShownLists } from './useShownLists';

const TIP = Constants.REC_MORE_ITEM_TIP;
const PREFIX = 'discoverbands.';

/** Band keys by the lowercase names that links use for them. */
const NAMED = new Map<string, string>(
  Object.values(Constants.DISCOVER_BANDS).map((key) => [key.toLowerCase().replace(PREFIX, ''), key]),
).set('blm', Constants.DISCOVER_BANDS.MARKETING_LISTS);

/** Returns the layout of the band that a link names, or undefined if the category has no such band. */
export function layoutOf(bandKey = '', category = '') {
  const key = NAMED.get(bandKey.toLowerCase());
  if (!category || !key) return undefined;
  const tab = { categories: category === 'Screenplay' ? ['Shows', 'Movies'] : [category] };
  // Skip the bands for streaming services: their lists are wrapped in another record, which this page can't display.
  const layouts = ExploreFeedConfig.getDefaultFeedLayoutForCategoryTab(tab).filter(
    ({ type }) => type !== 'wrapped_list',
  );
  return layouts.find((band) => band.key?.startsWith(key));
}

type Row = (Item | List) & { key?: string };
const keyOf = ({ key, _id, title, ...row }: Row) =>
  key ?? _id ?? `${title}_${'thirdPartyId' in row ? row.thirdPartyId : ''}`;

export const BandDeeplink = observer(function BandDeeplink({ navigation, route }: ScreenProps<'BandDeeplink'>) {
  const { band: given, bandKey, category: named, origin = 'Deeplink' } = route.params ?? {};
  const category = named && TextHelper.convertToProperCase(named);
  const [band, setBand] = useState<Band | null>(given ?? null);
  const newest = useNewestOnly();

  const load = useStable(() => {
    if (band) return;
    const close = () => closeSelf({ navigation, route });
    const layout = layoutOf(bandKey, category);
    if (!layout) return close();
    FeedService.getDataForBand(
      layout,
      newest((error, found) => {
        if (error) {
          close();
          return dialogs.alert('Oops!', messageOf(error, 'This could not be loaded. Please try again.'), [
            { text: 'OK' },
          ]);
        }
        if (!found?.data.length) return close();
        navigation.setParams({ title: found.title });
        setBand(found);
      }),
    );
  });
  useEffect(load, [load]);
  const isOfLists = band?.type === 'list';
  const lists = useShownLists(isOfLists ? (band.data as List[]) : []);

  if (!band) return <Loader />;
  const items = band.data.filter((entry) => (entry as { type?: string }).type !== 'addItem') as Item[];
  const rows: Row[] = isOfLists ? lists : items;
  const all = rows.length > 2 ? [...rows.slice(0, 2), { key: TIP } as Row, ...rows.slice(2)] : rows;
  return (
    <PagedList
      feed={wholeFeed(all, keyOf)}
      row={(row) =>
        row.key === TIP ? (
          <LargeItemViewTip category={category} origin={origin} />
        ) : isOfLists ? (
          <ListBandCard data={row as List} width="100%" hideOverflowMenu origin={origin} />
        ) : (
          <LargeItemViewStars item={row as Item} origin={origin} />
        )
      }
      label={band.title}
      empty="There is nothing here."
      gap={isOfLists ? 8 : 0}
      fixed
      contentContainerStyle={pageStyles.content}
    />
  );
});

export default Object.assign(BandDeeplink, {
  navigationOptions: ({ route }: ScreenProps<'BandDeeplink'>) =>
    NavigationHeaders.shadowHeader(route.params?.title?.replace(/\s+/g, ' ') ?? ''),
});
