/*
 * Reports what the user does with lists and their entries. Properties come from `listProps`, or
 * from `entryProps` when an item is involved, and go to `track`. Following a list and adding to
 * one are also told to the app events service, with a smaller set of properties picked by hand.
 */
import { track } from '@/core/analytics';
import type { Item } from '@/core/types';
import { appEvents } from '@/platform/analytics';
import { categoryValue } from '../groups/categoryValue';
import { listProps, sparkProps, type TrackedList } from '../groups/listProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { neverThrowing } from '../neverThrowing';

interface OfList {
  list: TrackedList;
  origin?: TrackingOrigin;
}

interface OfEntry extends OfList {
  item: Item;
  /** The item came from somebody, maybe with a tip. */
  addTipContext?: boolean;
}

/**
 * "Tip Present" has three outcomes: absent without `addTipContext`, true if at least one comment
 * is an insight, and false if none is or the item has no comments.
 */
const entryProps = ({ list, item, origin, addTipContext }: OfEntry) => ({
  ...listProps(list, origin),
  'Item Id': item.thirdPartyId,
  'Item Title': item.title,
  ...(addTipContext && { 'Tip Present': !!item.comments?.some(({ isInsight }) => isInsight) }),
});

/** What the user does with lists. */
export const lists = neverThrowing({
  followedList({ list, origin }: OfList) {
    track('Followed A List', listProps(list, origin));
    const category = categoryValue(list.categories);
    // A reason on the list outranks its curator: with both present the value is "Suggested". With
    // neither, it is undefined.
    const curator = list.reason ? 'Suggested' : list.curator?.firstName;
    appEvents.event('Follow a List', { 'List Title': list.title, Category: category, 'Curated By': curator });
  },

  addedToList(entry: OfEntry) {
    track('Added To List', entryProps(entry));
    const { title, categories } = entry.list;
    appEvents.event('fb_mobile_add_to_wishlist', { 'List Title': title, Category: categoryValue(categories) });
  },

  removedFromList: (entry: OfEntry) => track('Removed From List', entryProps(entry)),

  // "List Type" is left out when no type is given, and "Is List of Likes" is the text 'False', not
  // a boolean.
  createdNewList: ({ list, origin, listType }: OfList & { listType?: string }) =>
    track('Created New List', {
      ...listProps(list, origin),
      ...(listType && { 'List Type': listType }),
      'Is List of Likes': 'False',
    }),

  /** The user makes a list of what the server proposed. */
  claimedAutolist: ({ spark, origin }: { spark: TrackedList; origin?: TrackingOrigin }) =>
    track('Claimed auto-list', { ...sparkProps(spark), ...originProps(origin) }),

  showedShareAutolistPopup: ({ origin }: { origin?: TrackingOrigin }) =>
    track('Share auto-list popup shown', originProps(origin)),
  dismissedShareAutolistPopup: ({ origin }: { origin?: TrackingOrigin }) =>
    track('Dismissed auto-list popup', originProps(origin)),

  unlikedList: ({ list, origin }: OfList) => track('Unliked A List', listProps(list, origin)),
});
