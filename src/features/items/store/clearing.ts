import type { Reply } from '@/api/CoreService';
import { ItemService } from '@/api/ItemService';
import type { Comment, Done, Insight, Item } from '@/core/types';
import { threads } from '@/records/comments/threads';
import type { Edit } from '@/records/Entry';
import { itemRecords } from '@/records/items/records';

type Send = (item: Item, done: Done<Reply>) => void;

/** Returns the id of the comment that contains the review. Reviews written on this device may have it only as `_id`. */
const commentIdOf = (insight?: Insight | null) => insight?.commentId ?? insight?._id;

/**
 * Clears fields of an item. The response contains no record, so the optimistic update becomes final. Does nothing for
 * items that the user doesn't have.
 */
function clear(item: Item, show: Edit<Item>, send: Send) {
  if (!itemRecords.hasItem(item)) return;
  const review = 'latestInsight' in show && commentIdOf(itemRecords.getItem(item)?.latestInsight);
  itemRecords.change(item, {
    show,
    isFinal: true,
    send: (callback, known) => send(known, (error) => callback(error)),
    // The review is also displayed among the item's comments.
    alsoSettle: review ? [threads.applyOptimistically({ _id: review }, { archived: true })] : [],
  });
}

export const clearing = {
  clearItemRating: (item: Item) =>
    clear(
      item,
      // The server derives a like from 4 or 5 stars, and removes it together with the rating.
      ({ rating }) => ({ rating: null, ...((rating ?? 0) >= 4 && { recommended: false }) }),
      (own, done) => ItemService.clearItemRating(own, done),
    ),

  /** Deletes everything that the user has recorded about an item: rating, review, state, and any like or dislike. */
  clearItem: (item: Item) =>
    clear(
      item,
      {
        latestInsight: null,
        rating: null,
        recommended: false,
        neutral: false,
        disliked: false,
        inProgress: false,
        doneIt: false,
        bookmarked: false,
        // Without this, the item would keep the old date when the user finishes it again.
        doneItDate: null,
        myStuffCreateDate: null,
        myStuffLastUpdateDate: null,
        comments: [],
        _internalDeleted: true,
      },
      (own, done) => ItemService.clearItem(own, done),
    ),

  clearItemInsight(item: Item) {
    const latestInsight = { ...itemRecords.getItem(item)?.latestInsight, comment: null, archived: true };
    clear(item, { latestInsight }, (own, done) => ItemService.clearItemInsight(own, done));
  },

  clearItemInsightIfCurrent(item: Item, comment: Comment) {
    if (commentIdOf(itemRecords.getItem(item)?.latestInsight) === comment._id) clearing.clearItemInsight(item);
  },
};
