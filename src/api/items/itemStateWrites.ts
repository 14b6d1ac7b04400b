import type { Done, Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { serviceHooks } from '../serviceHooks';
import { itemWrites } from './itemWrites';
import { ownItems } from './ownItems';

const notOwned = { message: "Item doesn't belong to user", code: 1 };

function mark(item: Item, marks: Item, done?: Done<Item>) {
  itemRecords.mark(item, marks, (body, callback) => itemWrites.create(body, callback), done, true);
}

/** Like `mark`, but for an item that the server has already stored for the user. */
function markStored(item: Item, marks: Item, done?: Done<Item>) {
  itemRecords.mark(item, marks, (body, callback) => itemWrites.update(body, callback), done, true);
}

function offerNotifications(item: Item) {
  if (item.categories?.[0] === 'Shows') serviceHooks.offerNotifications(item);
}

/** Changes an item's state optimistically and rolls it back on failure. The caller shows the error. */
export const itemStateWrites = {
  bookmark(item: Item, done?: Done<Item>) {
    mark(item, { bookmarked: true, inProgress: false, doneIt: false }, done);
  },

  unbookmark(item: Item, done?: Done<Item>) {
    markStored(item, { bookmarked: false }, done);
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

  /** Stores an item for the user without giving it a state. */
  addItemForUser(item: Item, done?: Done<Item>) {
    mark(item, { ...clubOf(item), suggestionBased: false, recommended: false }, done);
  },

  /** Recommends an item without checking whether that unlocks a category. */
  silentRecommend(item: Item, done?: Done<Item>) {
    mark(item, { suggestionBased: true, recommended: true }, done);
  },

  unrecommend(item: Item, done?: Done<Item>) {
    if (!ownItems.hasItem(item)) return done?.(notOwned, null);
    markStored(item, { recommended: false }, done);
  },

  unrecommendUnrated(item: Item, done?: Done<Item>) {
    if (!ownItems.hasItem(item)) return done?.(notOwned, null);
    markStored(item, { recommended: false, fromRecSelection: true }, done);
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

const clubOf = ({ club }: Item) => (club ? { club } : {});
