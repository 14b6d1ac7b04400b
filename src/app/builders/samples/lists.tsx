import { observer } from 'mobx-react-lite';
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import type { Item, List } from '@/core/types';
import { ItemActions } from '@/features/items/actions/fan/ItemActions';
import { BaseListCard } from '@/features/lists/components/BaseListCard';
import { CompressedListView } from '@/features/lists/components/CompressedListView';
import { CuratedListCard } from '@/features/lists/components/CuratedListCard';
import { ListCard } from '@/features/lists/components/ListCard';
import { ListItemCard, ListItemCardLive, ListItemCommentCard } from '@/features/lists/items/ListItemCard';
import { ListSimilartItemsCard } from '@/features/lists/page/ListSimilartItemsCard';
import { LiveRatings } from '@/features/lists/page/LiveRatings';
import { useLiveRatings } from '@/features/lists/page/useLiveRatings';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { Button } from '@/ui/kit/Button';
import { Loader } from '@/ui/kit/Loader';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

const LONG =
  'Everything that I have watched with my grandmother on a Sunday afternoon since the spring of 2011, in order';
const mira = { _id: 'mira', firstName: 'Mira', lastName: 'Okonkwo-Vandermeer of the Northern Lakes', verified: true };

/** Records with missing, invalid or very long values. */
const odd: Record<string, List> = {
  empty: { _id: 'none', title: 'To be filled', categories: ['Books'], owner: mira, items: [], itemsCount: 0 },
  long: { _id: 'long', title: `${LONG}, ${LONG}`, categories: ['Podcasts'], owner: mira, itemsCount: 1234567 },
  half: { _id: 'half' },
  broken: {
    _id: 'broken',
    title: { en: '<b>No text</b>' },
    categories: 'Movies',
    owner: 7,
    items: [null, 'Dune', { title: 5, image: 7, categories: null }],
    followers: { a: 1 },
    likes: null,
    curateMessage: 12,
  } as unknown as List,
};

function With({ children }: { children: (lists: List[]) => ReactNode }) {
  const [found, setFound] = useState<List[]>();
  useEffect(() => {
    void FeedService.getFriendsFeed(session.userId, 500).then(({ feed }) => {
      const entries = feed as { type?: string; source?: List }[];
      setFound(entries.flatMap(({ type, source }) => (type === 'list' && source ? source : [])).slice(0, 4));
    });
  }, []);
  return found?.length ? <View style={styles.lists}>{children(found)}</View> : <Loader />;
}

function LiveList({ items }: { items: Item[] }) {
  const live = useLiveRatings(items);
  const { TextStyles } = useTheme().Theme;
  return (
    <>
      <View style={styles.total}>
        <LiveRatings {...live.total} />
      </View>
      {live.items.map((item) => (
        <View key={item._id}>
          <Text style={TextStyles.regular}>{`${item.title}: ${item.totalRecommendations ?? 0}`}</Text>
          <ItemActions item={item} hideMain showLike showDislike showSave isLiveList onItemUpdate={live.onItemUpdate} />
          {live.actedOn?.thirdPartyId === item.thirdPartyId && live.similarItems.length ? (
            <ListSimilartItemsCard item={live.actedOn!} items={live.similarItems} origin="Live List" />
          ) : null}
        </View>
      ))}
    </>
  );
}

const EditOwn = observer(function EditOwn() {
  const { listStore } = useStores();
  useEffect(() => listStore.initializeListsForCategoryIfNeeded('Books'), [listStore]);
  const [list] = listStore.getCreatedListsForCategory('Books');
  return <Button text="Edit a list" disabled={!list} onPress={() => push('EditListModal', { list: { ...list! } })} />;
});

const all = (draw: (list: List) => ReactNode) => () => (
  <With>
    {(lists) => [...lists.slice(0, 2), ...Object.values(odd)].map((list) => <View key={list._id}>{draw(list)}</View>)}
  </With>
);

export const lists: Samples = {
  ListCard: all((list) => <ListCard list={list} origin="Feed" composeEventName="feedComposeEvent" feedStyleCard />),
  'ListCard: passed on': () => (
    <With>
      {([list]) =>
        ['Rainy days sorted.', `${LONG}.`].map((curateMessage) => (
          <ListCard key={curateMessage} list={{ ...list!, curated: true, curator: mira, curateMessage }} />
        ))
      }
    </With>
  ),
  BaseListCard: all((list) => <BaseListCard list={list} origin="Explore" />),
  CompressedListView: all((list) => <CompressedListView list={list} showAuthor onPress={() => {}} />),
  'CompressedListView: with a count, proposed': () => (
    <With>
      {([list]) => (
        <>
          <CompressedListView list={list} showCount activeHashtag={list!.title?.split(' ')[0]} />
          <CompressedListView list={{ ...list!, _id: 'spark' }} showAuthor isAutoList paddingHorizontal={12} />
        </>
      )}
    </With>
  ),
  CuratedListCard: all((list) => (
    <CuratedListCard curatedList={{ list, meta: { description: list.description } }} style={styles.curated} />
  )),
  'ListItemCard, ListItemCardLive, ListItemCommentCard': () => (
    <With>
      {([list, other]) => {
        const [item] = list!.items!;
        const props = { list: list!, origin: 'List Detail', composeEventName: 'listComposeEvent' } as const;
        const tip = { _id: 'tip', comment: `${LONG}. ${LONG}.`, imageURLs: [other!.items![0]!.image!] };
        return (
          <>
            <ListItemCard {...props} item={{ ...item, listTip: tip }} />
            <ListItemCard {...props} item={{ title: LONG, categories: ['Books'], thirdPartyId: 1, listTip: null }} />
            <ListItemCardLive
              {...props}
              list={{ ...list!, live: true, owner: session.user }}
              item={{ ...item, totalRecommendations: 1234, recommended: true, userLikes: [mira], listTip: tip }}
              onEditTip={() => {}}
            />
            <ListItemCommentCard {...props} item={{ ...item, listTip: { ...tip, comment: '`' } }} />
          </>
        );
      }}
    </With>
  ),
  'LiveRatings, ListSimilartItemsCard': () => (
    <With>
      {(found) => {
        const items = new Map(found.flatMap((list) => (list.items ?? []).map((item) => [item.thirdPartyId, item])));
        const few = Array.from(items.values()).slice(0, 3);
        return <LiveList items={few.map((item, at) => ({ ...item, totalRecommendations: 3 - at }))} />;
      }}
    </With>
  ),
  'Screens of several lists': () => (
    <With>
      {(found) => {
        const own = found.map((list) => ({ ...list }));
        const stack = { category: 'Movies', meta: { header: 'For rainy days' }, stackedLists: own };
        return (
          <>
            <Button
              text="Found lists"
              onPress={() => push('CompressedListsView', { lists: own, headerTitle: 'Rain' })}
            />
            <EditOwn />
            <Button text="Curated lists" onPress={() => push('CuratedListsView', { stackedList: stack })} />
          </>
        );
      }}
    </With>
  ),
};

const styles = StyleSheet.create({
  lists: { gap: 8 },
  curated: { height: 220 },
  total: { backgroundColor: DefaultColors.BLACK },
});
