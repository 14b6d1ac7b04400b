import { unlocks } from '@/records/items/unlocks';
import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { clubProps, type TrackedClub } from '../groups/groupProps';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import type { TrackedList } from '../groups/listProps';
import { suggestionProps } from '../groups/suggestionProps';
import { userPropsWithPrefix } from '../groups/userProps';
import {
  cameFrom,
  extraProps,
  item,
  itemAlone,
  itemAuthor,
  itemOf,
  quiz,
  sharedBy,
  suggestedItem,
  user,
  type From,
  type OfItem,
  type OfSuggestion,
} from '../parts';
import { BuyBooksTracking } from './BuyBooksTracking';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

type About = Pick<OfItem, 'item' | 'origin'>;

const DONE_VERBS: [string[], string][] = [
  [['Shows', 'Movies'], 'Seen'],
  [['Podcasts'], 'Heard'],
  [['Books'], 'Read'],
  [['Restaurants', 'Places'], 'Visited'],
];

const doneVerb = ({ categories }: TrackedItem) =>
  DONE_VERBS.find(([names]) => names.some((name) => categories?.includes(name)))?.[1] ?? 'Completed';

export function testIfUnlockedWithEnoughRecsForItem({ item }: { item: Pick<TrackedItem, 'categories'> }) {
  const first = item.categories?.[0] ?? '';
  const counted = ['Shows', 'Movies'].includes(first) ? 'screenplay' : first;
  return unlocks.interestIsUnlocked(first) && unlocks.hasMetMinimumRecCountForCategory(counted) ? 'Yes' : 'No';
}

// The name is misspelled, but reports depend on it.
const picksCompleted = (about: About) => ({
  'Cateogry Pick Recs Completed': testIfUnlockedWithEnoughRecsForItem(about),
});
const listTitle = ({ list }: { list?: TrackedList | null }) => list?.title && { 'List Title': list.title };

const NO_AUTHOR = { 'Author Id': undefined, 'Author Handle': undefined, 'Author Type': undefined };

const category = ({ item }: About) => categoryValue(item.categories);
const originText = ({ origin }: About) => (typeof origin === 'object' ? origin?.origin : origin);
const toFacebook = {
  share: (about: About) => facebookEvents._fbTrackShare('Item', about.item.sourceUser, category(about)),
  tip: (type: string) => () => facebookEvents._fbTrackAddTip(type),
};

const suggestion = (about: OfSuggestion) => suggestionProps(about.suggestion);
const askGroup = ({ suggestion: { parentAsk } }: OfSuggestion) =>
  typeof parentAsk === 'object' && clubProps(parentAsk?.club);
const upvote = ({ isUpvote = false }: { isUpvote?: boolean }) => ({ 'Is Upvote': isUpvote });
const suggested = [suggestedItem, askGroup, suggestion, upvote] as const;

/** The online store that the user visited to buy a book, and its link to the book. */
interface Purchase extends From {
  destination?: string;
  destinationLink?: string;
  isbn?: string;
  thirdPartyData?: unknown;
}

interface CardView extends OfItem {
  viewType?: string;
  club?: TrackedClub;
  [property: string]: unknown;
}

export const itemEvents = members({
  /** A feed entry may contain the item as `itemInfo`. The author comes from the entry, not from the item. */
  viewedItemCard({ item: entry, origin, addTipContext, viewType, club, ...others }: CardView) {
    if (!entry) return;
    const isWithoutAuthor = origin === 'Explore' || (origin === 'Discover' && !entry.sourceUser);
    const shown = (entry as { itemInfo?: TrackedItem }).itemInfo ?? entry;
    const extra = {
      ...clubProps(club),
      ...others,
      ...(isWithoutAuthor ? NO_AUTHOR : userPropsWithPrefix(entry.sourceUser, 'Author')),
      ...(viewType && { 'View Type': viewType }),
    };
    event('Viewed Item Card', itemProps(shown, origin, !!addTipContext), extra)();
    if (shown.categories?.[0] === 'Books') BuyBooksTracking.didShowBuyNow(origin, shown, extra);
  },
  visitedItemDetails: inSequence(
    event('Visited Experience Details', item, cameFrom, quiz, (about: About) =>
      about.origin === 'Explore' ? NO_AUTHOR : itemAuthor(about),
    ),
    () => facebookEvents._fbTrackViewedContent('Item Details'),
  ),
  viewedItemComments: event('Viewed Item Comments', itemAlone),
  viewedReviewsSummary: event('Viewed Review Summary', itemAlone),
  clickedItemRating: event('Item Rating Selected', itemAlone, user, ({ ratingUrl }: { ratingUrl?: string }) => ({
    'Rating Site': ratingUrl,
  })),
  trackWhereToWatchClick: event(
    'TV Content Clicked',
    (about: {
      streamingService?: string;
      category?: string;
      thirdPartyData: { id?: string | number; title?: string };
    }) => ({
      'Streaming Service': about.streamingService,
      Category: categoryValue(about.category),
      'Item Id': about.thirdPartyData.id,
      Title: about.thirdPartyData.title,
    }),
    user,
  ),
  trackWhereToBuy: event(
    'Where to Buy Tapped',
    itemAlone,
    ({ destinationLink, destination, isbn, origin }: Purchase) => ({
      'Destination Link': destinationLink,
      Destination: destination,
      ISBN: isbn,
      Origin: origin,
    }),
  ),

  savedItem: inSequence(
    event('Saved An Experience', item, user, extraProps, listTitle, picksCompleted, quiz),
    (about: About) => facebookEvents._fbTrackSaveRecommendation(about.origin, category(about)),
    (about: About) => marketingEvents._lpTrackSavedItem(about.item),
    ({ origin }: About) => origin === 'Today' && marketingEvents._lpTrackSavedTodayItem(),
  ),
  unsavedItem: event('Unsaved An Experience', item, user, extraProps, listTitle),

  completedItem: inSequence(
    event((about: About) => `${doneVerb(about.item)} An Experience`, item, quiz, extraProps),
    (about: About) => marketingEvents._lpTrackCompletedItem(about.item, doneVerb(about.item)),
    (about: About) => facebookEvents._fbTrackSeenItem(about.origin, about.item.categories?.[0] ?? ''),
  ),
  unCompletedItem: inSequence(
    event((about: About) => `Un${doneVerb(about.item)} An Experience`, item, quiz, extraProps),
    (about: About) => marketingEvents._lpTrackCompletedItem(about.item, `Un${doneVerb(about.item)}`),
  ),

  recommendedItem: inSequence(
    event('Recommended An Experience', item, user, extraProps, listTitle, quiz, picksCompleted),
    (about: About) => facebookEvents._fbTrackAddRecommendation(about.origin, category(about)),
    (about: About) => marketingEvents._lpTrackRecommendedItem(about.item),
    (about: About) => {
      const place = originText(about);
      if (place === 'Today') marketingEvents._lpTrackRecommendedTodayItem();
      if (place && !place.includes('Onboarding')) marketingEvents._lpTrackPostOnboardingRecommend();
    },
  ),
  unrecommendedItem: event('Unrecommended An Experience', item, user, extraProps, listTitle),
  dislikedItem: inSequence(event('Disliked An Experience', item, extraProps), (about: About) =>
    marketingEvents._lpTrackDislikedItem(about.item),
  ),
  dismissedItem: event('Dismissed An Experience', itemAlone, user),
  undoDismissedItem: event('Undo Dismissing An Experience', itemAlone, user),

  sharedItem: inSequence(event('Shared An Experience', item, itemAuthor, sharedBy, extraProps), toFacebook.share),
  itemSentToFollowers: inSequence(event('Experience Sent To Followers', item, itemAuthor, sharedBy), toFacebook.share),
  trackItemShareToggle: event('Pressed Share With Comment Toggle', itemAlone, itemAuthor, sharedBy),
  trackItemSharedWithComment: event(
    'Item Shared With Comment',
    ({ comment, ...about }: About & { comment?: unknown }) => itemProps(about.item, about.origin, !!comment),
    itemAuthor,
    sharedBy,
  ),
  trackItemSharedWithoutComment: event('Item Shared Without Comment', itemAlone, itemAuthor, sharedBy),

  /** A vote for an existing suggestion also counts as a recommendation. */
  suggestedItem: inSequence(
    (about: OfSuggestion & { isUpvote?: boolean }) =>
      about.isUpvote && event('Recommended An Experience', ...suggested)(about),
    event('Suggested An Experience', ...suggested),
    ({ suggestion }: OfSuggestion) =>
      facebookEvents._fbTrackAnsweredAnAsk(categoryValue(itemOf(suggestion).categories)),
    ({ suggestion }: OfSuggestion) => marketingEvents._lpTrackAddedSuggestion(suggestion),
  ),
  tippedOnItem: inSequence(event('Added a Comment To Item', item, user), toFacebook.tip('Item Tip')),
  tippedOnSuggestion: inSequence(
    event('Added Tipped To Suggestion', suggestedItem, suggestion),
    toFacebook.tip('Suggestion Tip'),
  ),
  commentedOnItem: event('Commented On Item', item, user),
  commentedOnSuggestion: event('Commented On Suggestion', suggestedItem, suggestion),
  likedItem: inSequence(event('Liked An Item', item, itemAuthor), () => facebookEvents._fbTrackLike('Item')),
  unlikedItem: event('Unliked An Item', item, itemAuthor),
});
