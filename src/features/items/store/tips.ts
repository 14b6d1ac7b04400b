import { runInAction } from 'mobx';
import type { Comment, Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';

/** Comments come with their id under either name. */
type Written = Comment & { id?: string };

function setTip(item: Item, _id: string, { comment, imageURLs }: Written) {
  const { thirdPartyId, categories } = item;
  // Of a known item only the tip is news: its marks may be on their way to the service, which may refuse them.
  const about = itemRecords.hasItem(item) ? { thirdPartyId, categories } : item;
  itemRecords.addItemToMap({ ...about, latestInsight: { _id, comment, imageURLs } });
}

/** Keeps what the user has just written beside the item that it is about. Nothing is sent. */
export const tips = {
  addTipToItemIfCurrent: (item: Item, comment: Written) => setTip(item, comment.id || comment._id, comment),
  addTipToItem: (item: Item, comment: Written) => setTip(item, comment._id, comment),

  /** Takes in a comment, in place of its earlier wording when there is one. */
  updateComment(item: Item, comment: Written) {
    const comments = item.comments ?? [];
    const isKnown = comments.some(({ _id }) => _id === comment.id);
    runInAction(() => {
      item.comments = isKnown
        ? comments.map((other) => (other._id === comment.id ? comment : other))
        : [...comments, comment];
    });
  },
};
