import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { ItemEvent } from '@/core/models/ItemEvent';
import { ListEvent } from '@/core/models/ListEvent';
import type { Item, List } from '@/core/types';
import { DismissButton } from '@/features/items/actions/DismissButton';
import { AddButton } from '@/features/items/components/add/AddButton';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ListBookmarkButton } from '@/features/lists/components/ListBookmarkButton';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';
import { Button } from '@/ui/kit/Button';
import { Loader } from '@/ui/kit/Loader';
import { useTheme } from '@/ui/theme/useTheme';
import { Openers } from '../Openers';
import { Row } from '../Row';
import type { Samples } from '../Section';

const { ITEM_EVENTS } = Constants;

function usePosts() {
  const [posts, setPosts] = useState<{ items: Item[]; list?: List }>();
  useEffect(() => {
    const friend = session.user.following?.[1];
    if (!friend) return;
    const now = new Date();
    FeedService.getPersonalFeed(friend, 20, now, now, (_, page) => {
      const feed = page?.feed ?? [];
      const sources = (type: string) => feed.filter((entry) => entry.type === type).map(({ source }) => source!);
      setPosts({ items: sources('item') as Item[], list: sources('list')[0] as List | undefined });
    });
  }, []);
  return posts;
}

function Sheets() {
  const posts = usePosts();
  if (!posts) return <Loader />;
  const { items, list } = posts;
  const [item] = items;
  const openers = {
    'Posts of a friend': () => push('BundledItemsView', { title: 'Posts of a friend', items, origin: 'Builders' }),
    'Tray of items': () => push('BundledItemsTray', { title: 'You May Also Like', items: list?.items ?? items }),
    'Actions on an item': () => overlays.openActions(new ItemEvent(item!), { origin: 'Builders' }),
    'Actions on a list': () => list && overlays.openActions(new ListEvent({ list }), { origin: 'Builders' }),
    'Post with a tip': () => push('AddRecommendationTip', { item }),
    'Comment to share': () => push('AddShareComment', { item, autoFocus: true }),
    Posted: () => push('SharePostedLikeModal', { item }),
  };
  return <Openers of={openers} />;
}

function OnAList() {
  const posts = usePosts();
  const [changes, setChanges] = useState({});
  if (!posts?.list) return null;
  const list = { ...posts.list, ...changes };
  return (
    <Row>
      <ListBookmarkButton list={list} onBookmarkUpdate={setChanges} />
      <AddButton list={list} item={list.items?.[0]} />
    </Row>
  );
}

function Dismissible() {
  const { Colors, TextStyles } = useTheme().Theme;
  const item = usePosts()?.items[0];
  const [state, setState] = useState<'shown' | 'leaving' | 'gone'>('shown');
  const key = item && ItemService.itemKey(item);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, `${ITEM_EVENTS.DISMISSED}_${key}`, () =>
      setState('gone'),
    );
    return () => subscription.remove();
  }, [key]);

  if (!item || state === 'gone') return <Text style={TextStyles.regular}>Nothing here</Text>;
  const undo = () => {
    EventEmitterManager.emit(null, `${ITEM_EVENTS.UNDO_DISMISS}_${key}`);
    setState('shown');
  };
  return (
    <View style={styles.row}>
      <View style={[styles.poster, state === 'leaving' && styles.dim]}>
        <ItemDisplayImage item={item} />
      </View>
      {state === 'leaving' ? (
        <Button text="Undo" backgroundStyle={[styles.opener, { backgroundColor: Colors.BLACK }]} onPress={undo} />
      ) : (
        <DismissButton item={item} onDismiss={() => setState('leaving')} />
      )}
    </View>
  );
}

export const itemActions: Samples = {
  'Screens and sheets (SheetFrame)': Sheets,
  'ListBookmarkButton, AddButton': OnAList,
  DismissButton: Dismissible,
};

const styles = StyleSheet.create({
  opener: { borderRadius: 22 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  poster: { width: 60, height: 90, borderRadius: 4 },
  dim: { opacity: 0.3 },
});
