import { addToPeopleList } from '@/core/analytics';
import type { Comment, Item } from '@/core/types';
import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { hasTip, itemPropsOnly } from '../groups/itemProps';
import { sparkProps, type TrackedList } from '../groups/listProps';
import {
  cameFrom,
  categoryData,
  club,
  extraProps,
  fields,
  list,
  origin,
  others,
  sharedBy,
  spark,
  user,
  type OfList,
  type OfSpark,
} from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents, profileCategory } from './marketing';

type OfEntry = {
  item: Item;
  /** Adds the property "Tip Present" to the event, which tells whether the item has a review. */
  addTipContext?: boolean;
};

const entry = ({ item, addTipContext }: OfEntry) => ({
  'Item Id': item.thirdPartyId,
  'Item Title': item.title,
  ...(addTipContext && { 'Tip Present': hasTip(item) }),
});
const listType = (about: { listType?: string }) => about.listType && { 'List Type': about.listType };
const tip = ({ tip }: { tip: Pick<Comment, 'comment' | 'imageURLs'> }) => ({
  Tip: tip.comment,
  'Has Image': !!tip.imageURLs?.length,
});

/** For lists that the server suggested. */
const AUTO_LIST = { 'List Type': 'Auto-list' };
const fromSpark = (about: { fromSpark?: boolean }) => about.fromSpark && AUTO_LIST;
const madeOf = (about: { spark?: TrackedList | null; listType?: string }) =>
  about.spark && !about.listType && AUTO_LIST;

function reportClaim({ spark }: { spark?: TrackedList | null }) {
  if (!spark) return;
  addToPeopleList(`claimedAutolists${profileCategory(spark.categories)}`, spark.tag);
  marketingEvents._lpTrackClaimedAutolist(spark);
}

const reportShare = ({ list }: OfList) =>
  facebookEvents._fbTrackShare('List', list.owner, categoryValue(list.categories));

export const listEvents = members({
  viewedListCard: inSequence(
    (about: OfList & { fromSpark?: boolean }) => {
      if (about.fromSpark && !about.list.realized) marketingEvents._lpTrackUnclaimedAutolist(about.list);
    },
    event('Viewed List Card', list, others('list', 'origin', 'fromSpark'), fromSpark),
  ),
  visitedListDetails: inSequence(event('Visited List Details', list, cameFrom), () =>
    facebookEvents._fbTrackViewedContent('List Details'),
  ),
  trackLiveListIntroModal: event('Viewed Live List Intro Modal', list, others('list', 'origin')),
  viewedListComments: event('Viewed List Comments', ({ list }: Pick<OfList, 'list'>) => ({ Title: list.title }), user),
  viewedLists: event('Viewed Lists', origin),
  viewedStackedListCard: event('Viewed Stacked List Card', fields({ Title: 'title' }), categoryData, origin),
  viewedStackedLists: event(
    'Viewed Stacked Lists',
    ({ stackedList }: { stackedList: { meta?: { title?: string }; category?: string | string[] } }) => ({
      Title: stackedList.meta?.title ?? '',
      Category: categoryValue(stackedList.category),
    }),
    origin,
  ),
  viewedCuratedUserList: event('Viewed Curated User List', fields({ Title: 'title' }), { Category: 'People' }, origin),

  likedList: inSequence(event('Liked A List', list), () => facebookEvents._fbTrackLike('List')),
  unlikedList: event('Unliked A List', list),
  followedList: inSequence(event('Followed A List', list), (about: OfList) =>
    facebookEvents._fbTrackFollowedList(about.list),
  ),
  unfollowedList: event('Unfollowed A List', list),
  sharedList: inSequence(event('Shared A List', list, sharedBy, extraProps, fromSpark), reportShare),
  listSentToFollowers: inSequence(event('List Sent To Followers', list, sharedBy), reportShare),
  commentedOnList: event('Commented On List', list),

  createdNewList: inSequence(
    event('Created New List', list, club, madeOf, listType, ({ shouldLikeItems }: { shouldLikeItems?: boolean }) => ({
      'Is List of Likes': shouldLikeItems ? 'True' : 'False',
    })),
    ({ list }: OfList) => facebookEvents._fbTrackCreatedList(categoryValue(list.categories)),
    ({ list }: OfList) => marketingEvents._lpTrackCreatedList(list),
    reportClaim,
  ),
  editedList: event('Edited List', list, listType),
  addedToList: inSequence(event('Added To List', list, entry), ({ list }: OfList) =>
    facebookEvents._fbTrackAddedItemToList(list.title, categoryValue(list.categories)),
  ),
  removedFromList: event('Removed From List', list, entry),
  removedFromCreateList: event(
    'Removed From Create List',
    entry,
    ({ spark }: { spark?: TrackedList | null }) => spark && { ...sparkProps(spark), ...AUTO_LIST },
    origin,
  ),
  tippedOnListItem: inSequence(event('Added Tip To Item In List', list, entry, tip), () =>
    facebookEvents._fbTrackAddTip('List Tip'),
  ),
  editedTipOnListItem: event('Edited Tip On Item In List', list, entry, tip),

  // The following events are about lists that the server suggests, based on the user's recommendations.
  loadedAutolist: event('Auto-list loaded', origin),
  visitedAutolistSavesSection: event('Visited Inspired by you', origin),
  claimedAutolist: event('Claimed auto-list', spark, origin),
  dismissedAutolist: inSequence(event('Dismissed auto-list', spark, origin), (about: OfSpark) =>
    marketingEvents._lpTrackDismissedAutolist(about.spark),
  ),
  addedSuggestedItemToAutolist: event(
    'Added suggested item to auto-list',
    spark,
    origin,
    ({ item }: Pick<OfEntry, 'item'>) => itemPropsOnly(item as Parameters<typeof itemPropsOnly>[0]),
  ),
  showedShareAutolistPopup: event('Share auto-list popup shown', origin),
  dismissedShareAutolistPopup: event('Dismissed auto-list popup', origin),
});
