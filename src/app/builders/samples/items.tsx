import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Suggestion } from '@/core/types';
import { BuyNowBooksButton } from '@/features/items/components/buy/BuyNowBooksButton';
import { BuyNowBooksIcon } from '@/features/items/components/buy/BuyNowBooksIcon';
import { BuyNowBookToast } from '@/features/items/components/buy/BuyNowBookToast';
import { AutoScaleImage } from '@/features/items/components/images/AutoScaleImage';
import { CoverTiles } from '@/features/items/components/images/CoverTiles';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ItemThumbnailImage } from '@/features/items/components/images/ItemThumbnailImage';
import { ItemThumbnails } from '@/features/items/components/images/ItemThumbnails';
import { NetworkRatedDisplay } from '@/features/items/components/ratings/NetworkRatedDisplay';
import { StarRatingDisplay } from '@/features/items/components/ratings/StarRatingDisplay';
import { AddLargeItemView } from '@/features/items/components/views/AddLargeItemView';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import { ItemView } from '@/features/items/components/views/ItemView';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { NewTodayRichWhy } from '@/features/items/components/views/NewTodayRichWhy';
import { SimpleItemView } from '@/features/items/components/views/SimpleItemView';
import { SuggestControl } from '@/features/items/components/views/suggest/SuggestControl';
import { VipSightingsSection } from '@/features/items/detail/page/VipSightingsSection';
import { ItemRec } from '@/features/items/likes/ItemRec';
import { session } from '@/session/session';
import { CategoryPlaceholderImage } from '@/ui/kit/poster/CategoryPlaceholderImage';
import { StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import { OwnItems } from '../OwnItems';
import { Row } from '../Row';
import type { Samples } from '../Section';
import { jon, mira } from './records';

const ask: Ask = { _id: 'none', askText: 'Something to laugh about' };
const byMira: Suggestion = {
  _id: 'none',
  suggestedBy: { _id: 'mira', firstName: 'Mira' },
  likes: [{ _id: 'mira' }, { _id: 'jon' }],
};

const each = (draw: (item: ShownItem) => ReactNode) => () => (
  <OwnItems>{(items) => items.slice(0, 3).map((item) => <View key={item.thirdPartyId}>{draw(item)}</View>)}</OwnItems>
);

function Chosen({ item }: { item: ShownItem }) {
  const [added, setAdded] = useState(false);
  return (
    <AddLargeItemView item={item} isAdded={added} addText="Add to list" updateAddStatus={() => setAdded(!added)} />
  );
}

function Posts(props: Partial<Parameters<typeof ItemCard>[0]>) {
  const [posts, setPosts] = useState<ShownItem[]>([]);
  useEffect(() => {
    void FeedService.getFriendsFeed(session.userId, 200).then(({ feed }) => {
      const entries = feed as { type?: string; source?: ShownItem }[];
      setPosts(entries.flatMap(({ type, source }) => (type === 'item' && source ? source : [])).slice(0, 3));
    });
  }, []);
  return posts.map((post) => <ItemCard key={post._id} item={post} origin="Feed" {...props} />);
}

export const items: Samples = {
  LargeItemViewStars: each((item) => <LargeItemViewStars item={item} enableUndo fromMasterList />),
  'LargeItemViewStars: in a feed, new, a suggestion': () => (
    <OwnItems>
      {([film, book, podcast]) => (
        <>
          <LargeItemViewStars item={film!} feedStyleCard showBottomSeparator />
          <LargeItemViewStars item={{ ...book, sponsored: true }} feedStyleCard />
          <LargeItemViewStars item={podcast!} isSuggestion ask={ask} />
        </>
      )}
    </OwnItems>
  ),
  'ItemCard: a post, with CardHeader, CardActions, MainText, ReviewImage': () => <Posts />,
  'ItemCard: in a feed, with ReviewText': () => <Posts feedStyleCard />,
  'ItemCard: within an activity': () => <Posts feedStyleCard isEmbedded hideOverflow />,
  AddLargeItemView: each((item) => <Chosen item={item} />),
  'ItemView: to suggest, to back, one’s own': () => (
    <OwnItems>
      {([film, book, podcast]) => (
        <>
          <ItemView item={film!} ask={ask} />
          <ItemView item={book!} ask={ask} matchingSuggestion={byMira} />
          <ItemView item={podcast!} ask={ask} matchingSuggestion={{ ...byMira, suggestedBy: session.user }} />
        </>
      )}
    </OwnItems>
  ),
  VipSightingsSection: () => <OwnItems>{([film]) => <VipSightingsSection item={film!} />}</OwnItems>,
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
  'ItemDisplayImage (ItemPoster): poster, own rating, no picture, its title': () => (
    <OwnItems>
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
    </OwnItems>
  ),
  CoverTiles: () => <OwnItems>{(all) => <CoverTiles items={all.slice(0, 3)} />}</OwnItems>,
  'ItemThumbnails, ItemThumbnailImage, AutoScaleImage': () => (
    <OwnItems>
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
    </OwnItems>
  ),
  'ItemCard: because of a hashtag, passed on (HashtagReason, CuratedContent)': () => (
    <OwnItems>
      {([film, book]) => (
        <>
          <ItemCard item={{ ...film!, isHashtagBased: true, reasonHashtag: { name: 'slowcinema' } }} />
          <ItemCard item={{ ...book!, curated: true, curator: mira, curateMessage: 'For the long train home.' }} />
        </>
      )}
    </OwnItems>
  ),
  'StarRatingStatic, StarRatingDisplay, NetworkRatedDisplay': () => (
    <OwnItems>
      {([film]) => (
        <Row>
          <StarRatingStatic rating={3.5} starSize={24} dark />
          <StarRatingDisplay item={{ averageRating: 4.2, totalRatings: 1800 }} dark />
          <NetworkRatedDisplay
            item={film!}
            networkItemRatings={{ featuredRatings: [mira, jon].map((sourceUser) => ({ rating: 4, sourceUser })) }}
          />
        </Row>
      )}
    </OwnItems>
  ),
  'SuggestControl: to suggest, to back': () => (
    <OwnItems>
      {([film]) => (
        <Row>
          <SuggestControl item={film!} ask={ask} isUpvote={false} />
          <SuggestControl item={film!} ask={ask} isUpvote />
        </Row>
      )}
    </OwnItems>
  ),
  CategoryPlaceholderImage: () => (
    <Row>
      {['Movies', 'Books', 'Podcasts', 'Restaurants', 'Other'].map((category) => (
        <View key={category} style={styles.thumbnail}>
          <CategoryPlaceholderImage category={category} />
        </View>
      ))}
    </Row>
  ),
  BuyNowBookToast: () => <OwnItems>{([, book]) => <BuyNowBookToast item={book!} />}</OwnItems>,
  'BuyNowBooksButton, BuyNowBooksIcon, ItemRec': () => (
    <OwnItems>
      {([, book]) => (
        <Row>
          <BuyNowBooksButton item={book!} thirdPartyId={book!.thirdPartyId} />
          <BuyNowBooksIcon item={book!} thirdPartyId={book!.thirdPartyId} />
          <ItemRec item={book!} activeColor="#FF006E" inactiveColor="#8E8E93" />
        </Row>
      )}
    </OwnItems>
  ),
};

const styles = StyleSheet.create({
  poster: { width: 76, height: 114, overflow: 'hidden' },
  thumbnail: { width: 120, height: 120 },
});
