import type { Reply } from '@/api/CoreService';
import { ItemService } from '@/api/ItemService';
import type { Comment, Done, Insight, Item } from '@/core/types';
import { threads } from '@/records/comments/threads';
import { itemRecords } from '@/records/items/records';

type Send = (item: Item, done: Done<Reply>) => void;

/** A review has its comment's id; one that was written on this device may have it as its own only. */
const commentIdOf = (insight?: Insight | null) => insight?.commentId ?? insight?._id;

/** The server's answer brings no record, so what is shown stays. Of an unknown item there is nothing to take back. */
function clear(item: Item, show: Item, send: Send) {
  if (!itemRecords.hasItem(item)) return;
  const review = 'latestInsight' in show && commentIdOf(itemRecords.getItem(item)?.latestInsight);
  itemRecords.change(item, {
    show,
    isFinal: true,
    send: (callback, known) => send(known, (error) => callback(error)),
    // The review also stands among the comments on the item.
    alsoSettle: review ? [threads.applyOptimistically({ _id: review }, { archived: true })] : [],
  });
}

/** How the user takes back what they said about an item. */
export const clearing = {
  clearItemRating: (item: Item) => clear(item, { rating: null }, (own, done) => ItemService.clearItemRating(own, done)),

  /** Deletes everything that the user said about an item. */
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
        // Else the next time that they finish it would count as this one.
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

  /** Only when the comment is the one that stands as the user's review. */
  clearItemInsightIfCurrent(item: Item, comment: Comment) {
    if (commentIdOf(itemRecords.getItem(item)?.latestInsight) === comment._id) clearing.clearItemInsight(item);
  },
};
