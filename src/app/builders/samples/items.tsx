import { observer } from 'mobx-react-lite';
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Suggestion } from '@/core/types';
import { BuyNowBooksButton } from '@/features/items/components/buy/BuyNowBooksButton';
import { AutoScaleImage } from '@/features/items/components/images/AutoScaleImage';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ItemThumbnailImage } from '@/features/items/components/images/ItemThumbnailImage';
import { ItemThumbnails } from '@/features/items/components/images/ItemThumbnails';
import { AddLargeItemView } from '@/features/items/components/views/AddLargeItemView';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import { ItemView } from '@/features/items/components/views/ItemView';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { NewTodayRichWhy } from '@/features/items/components/views/NewTodayRichWhy';
import { SimpleItemView } from '@/features/items/components/views/SimpleItemView';
import { ItemRec } from '@/features/items/likes/ItemRec';
import { useStores } from '@/features/stores/StoreContext';
import { session } from '@/session/session';
import { Row } from '../Row';
import type { Samples } from '../Section';

const ask: Ask = { _id: 'none', askText: 'Something to laugh about' };
const byMira: Suggestion = {
  _id: 'none',
  suggestedBy: { _id: 'mira', firstName: 'Mira' },
  likes: [{ _id: 'mira' }, { _id: 'jon' }],
};

/** The user's own items: a film, a book and a podcast first. */
const With = observer(function With({ children }: { children: (items: ShownItem[]) => ReactNode }) {
  const { itemStore } = useStores();
  const lists = ['Screenplay', 'Books', 'Podcasts'].map(itemStore.getMyStuffItemsForCategory);
  const firsts = lists.flatMap((list) => list.slice(0, 1));
  const items = [...firsts, ...lists.flatMap((list) => list.slice(1, 3))];
  return firsts.length === 3 ? children(items) : <Text>Sign in as somebody with films, books and podcasts.</Text>;
});

const each = (draw: (item: ShownItem) => ReactNode) => () => (
  <With>{(items) => items.slice(0, 3).map((item) => <View key={item.thirdPartyId}>{draw(item)}</View>)}</With>
);

function Chosen({ item }: { item: ShownItem }) {
  const [added, setAdded] = useState(false);
  return (
    <AddLargeItemView item={item} isAdded={added} addText="Add to list" updateAddStatus={() => setAdded(!added)} />
  );
}

/** What the user's people have posted, in one of the layouts. */
function Posts(props: Partial<Parameters<typeof ItemCard>[0]>) {
  const [posts, setPosts] = useState<ShownItem[]>([]);
  useEffect(() => {
    void FeedService.getFriendsFeed(session.userId, 20).then(({ feed }) => {
      const entries = feed as { type?: string; source?: ShownItem }[];
      setPosts(entries.flatMap(({ type, source }) => (type === 'item' && source ? source : [])).slice(0, 3));
    });
  }, []);
  return posts.map((post) => <ItemCard key={post._id} item={post} origin="Feed" {...props} />);
}

export const items: Samples = {
  LargeItemViewStars: each((item) => <LargeItemViewStars item={item} enableUndo fromMasterList />),
  'LargeItemViewStars: in a feed, new, a suggestion': () => (
    <With>
      {([film, book, podcast]) => (
        <>
          <LargeItemViewStars item={film!} feedStyleCard showBottomSeparator />
          <LargeItemViewStars item={{ ...book, sponsored: true }} feedStyleCard />
          <LargeItemViewStars item={podcast!} isSuggestion ask={ask} />
        </>
      )}
    </With>
  ),
  'ItemCard: a post': () => <Posts />,
  'ItemCard: in a feed': () => <Posts feedStyleCard />,
  'ItemCard: within an activity': () => <Posts feedStyleCard isEmbedded hideOverflow />,
  AddLargeItemView: each((item) => <Chosen item={item} />),
  'ItemView: to suggest, to back, one’s own': () => (
    <With>
      {([film, book, podcast]) => (
        <>
          <ItemView item={film!} ask={ask} />
          <ItemView item={book!} ask={ask} matchingSuggestion={byMira} />
          <ItemView item={podcast!} ask={ask} matchingSuggestion={{ ...byMira, suggestedBy: session.user }} />
        </>
      )}
    </With>
  ),
  SimpleItemView: each((item) => <SimpleItemView item={item} />),
  'NewTodayRichWhy: picked, paid': () => {
    const why = { tab: 'today', reasonText: 'Because you gave **Arrival** five stars, and so did **Mira**' };
    return (
      <>
        <NewTodayRichWhy item={why} />
        <NewTodayRichWhy item={{ ...why, sponsored: true }} />
      </>
    );
  },
  'ItemDisplayImage: poster, own rating, no picture, its title': () => (
    <With>
      {([film, book]) => (
        <Row>
          {[
            <ItemDisplayImage key={1} item={film!} showBottomEars earSize={24} />,
            <ItemDisplayImage key={2} item={book!} showUserRating />,
            <ItemDisplayImage key={3} item={{ ...film, image: undefined }} />,
            <ItemDisplayImage key={4} item={{ ...book, image: undefined }} showTitleOnPlaceholder />,
          ].map((picture) => (
            <View key={picture.key} style={styles.poster}>
              {picture}
            </View>
          ))}
        </Row>
      )}
    </With>
  ),
  'ItemThumbnails, ItemThumbnailImage, AutoScaleImage': () => (
    <With>
      {(all) => (
        <Row>
          <ItemThumbnails items={all.slice(0, 5)} categories={['Movies']} width={200} height={120} />
          <ItemThumbnails items={all.slice(0, 6)} categories={['Podcasts']} width={140} height={120} />
          <View style={styles.thumbnail}>
            <ItemThumbnailImage item={all[0]!} />
          </View>
          <AutoScaleImage source={{ uri: all[0]!.image! }} width={104} maxHeight={120} />
        </Row>
      )}
    </With>
  ),
  'BuyNowBooksButton, ItemRec': () => (
    <With>
      {([, book]) => (
        <Row>
          <BuyNowBooksButton item={book!} thirdPartyId={book!.thirdPartyId} />
          <ItemRec item={book!} activeColor="#FF006E" inactiveColor="#8E8E93" />
        </Row>
      )}
    </With>
  ),
};

const styles = StyleSheet.create({
  poster: { width: 76, height: 114, overflow: 'hidden' },
  thumbnail: { width: 120, height: 120 },
});
