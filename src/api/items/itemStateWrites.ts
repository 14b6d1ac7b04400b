import type { Done, Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { aboveServices } from '../aboveServices';
import { itemWrites } from './itemWrites';
import { ownItems } from './ownItems';

const notOwned = { message: "Item doesn't belong to user", code: 1 };

function mark(item: Item, marks: Item, done?: Done<Item>) {
  itemRecords.mark(item, marks, (body, answer) => itemWrites.create(body, answer), done, true);
}

/** The same for an item that the server has a record of. */
function remark(item: Item, marks: Item, done?: Done<Item>) {
  itemRecords.mark(item, marks, (body, answer) => itemWrites.update(body, answer), done, true);
}

function offerNotifications(item: Item) {
  if (item.categories?.[0] === 'Shows') aboveServices.offerNotifications(item);
}

/**
 * Saving, finishing, recommending and disliking. Each shows at once and sends only what it changes; what is refused is
 * taken back, and the caller tells the user.
 */
export const itemStateWrites = {
  bookmark(item: Item, done?: Done<Item>) {
    mark(item, { bookmarked: true, inProgress: false, doneIt: false }, done);
  },

  unbookmark(item: Item, done?: Done<Item>) {
    remark(item, { bookmarked: false }, done);
  },

  recommend(item: Item, done?: Done<Item>) {
    offerNotifications(item);
    mark(item, { ...clubOf(item), suggestionBased: false, recommended: true }, done);
  },

  recommendUnrated(item: Item, done?: Done<Item>) {
    offerNotifications(item);
    const marks = { suggestionBased: false, recommended: true, fromRecSelection: true };
    mark(item, { ...clubOf(item), ...marks }, done);
  },

  /** Gives the user a record of the item, without saying anything about it. */
  addItemForUser(item: Item, done?: Done<Item>) {
    mark(item, { ...clubOf(item), suggestionBased: false, recommended: false }, done);
  },

  /** Recommends without the check for a newly unlocked category. */
  silentRecommend(item: Item, done?: Done<Item>) {
    mark(item, { suggestionBased: true, recommended: true }, done);
  },

  unrecommend(item: Item, done?: Done<Item>) {
    if (!ownItems.hasItem(item)) return done?.(notOwned, null);
    remark(item, { recommended: false }, done);
  },

  unrecommendUnrated(item: Item, done?: Done<Item>) {
    if (!ownItems.hasItem(item)) return done?.(notOwned, null);
    remark(item, { recommended: false, fromRecSelection: true }, done);
  },

  markDone(item: Item, done?: Done<Item>) {
    mark(item, { bookmarked: false, inProgress: false, doneIt: true }, done);
  },

  markUndone(item: Item, done?: Done<Item>) {
    mark(item, { doneIt: false }, done);
  },

  markDisliked(item: Item, done?: Done<Item>) {
    mark(item, { disliked: true }, done);
  },

  markUndisliked(item: Item, done?: Done<Item>) {
    mark(item, { disliked: false }, done);
  },

  markDoneAndRecommended(item: Item, done?: Done<Item>) {
    mark(item, { doneIt: true, suggestionBased: true, recommended: true }, done);
  },
};

/** In which group it happened. */
const clubOf = ({ club }: Item) => (club ? { club } : {});
