import { itemEvents } from '@/analytics/events/items';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { keyEvent } from '@/core/events';
import type { Done, Failure, Item } from '@/core/types';
import { KVItem } from '@/records/items/KVItem';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { field, wholeReply } from '../callbacks';
import { request, type ReplyCallback, type Reply } from '../CoreService';
import { route } from '../route';
import { serviceHooks } from '../serviceHooks';
import { appSettings } from '../users/appSettings';
import { ownItems } from './ownItems';

type ItemReply = Reply<{ item: Item }>;

function storedItem(done?: Done<Item>, first?: (reply: ItemReply) => void): ReplyCallback<{ item: Item }> {
  const add = ownItems.deferAddItem();
  return (reply) => {
    first?.(reply);
    itemWrites._callback(reply.error, reply.item, done, add);
  };
}

function changeList(
  key: 'addItemToListPath' | 'removeItemFromListPath',
  event: 'list.ITEM_ADDED_TO_LIST' | 'list.ITEM_REMOVED_FROM_LIST',
  itemId?: string,
  listId?: string,
  done?: Done<Item>,
) {
  if (!itemId || !listId) return done?.(new Error('itemId and listId required'), null);
  const announce = ({ item }: ItemReply) => {
    EventEmitterManager.emit(listId, event, item);
    // Update the item's page, which may be open and displays the lists that contain the item.
    EventEmitterManager.emit(null, Constants.ITEM_BANDS.FEATURED_LISTS);
  };
  request.put(route(key, { itemId, listId }), {}, storedItem(done, announce));
}

function setLike(key: 'itemLikePath' | 'itemUnlikePath', itemId?: string, done?: Done<Item>) {
  if (!itemId) return done?.(new Error('itemId required'), null);
  request.put(route(key, { itemId }), { userId: session.userId }, field('item', done));
}

export const itemWrites = {
  create(item: Item, done?: Done<Item>) {
    request.post(route('createItemPath'), { item: new KVItem(item) }, storedItem(done));
  },

  /** Like `create`, but also sends `fields` as they are, including null values, which `KVItem` would leave out. */
  createWithFieldOverride(item: Item, fields: Partial<Item>, done?: Done<Item>) {
    request.post(route('createItemPath'), { item: { ...new KVItem(item), ...fields } }, storedItem(done));
  },

  update(item: Item, done?: Done<Item>) {
    request.put(route('updateItemPath', { itemId: item._id }), { item: new KVItem(item) }, storedItem(done));
  },

  addToList(itemId?: string, listId?: string, done?: Done<Item>) {
    changeList('addItemToListPath', Constants.LIST_EVENTS.ITEM_ADDED_TO_LIST, itemId, listId, done);
  },

  removeFromList(itemId?: string, listId?: string, done?: Done<Item>) {
    changeList('removeItemFromListPath', Constants.LIST_EVENTS.ITEM_REMOVED_FROM_LIST, itemId, listId, done);
  },

  batchAddToList(thirdPartyIds?: (string | number)[], category?: string, listId?: string, done?: Done<Reply>) {
    const missing = (!category && 'category') || (!listId && 'listId') || (!thirdPartyIds?.length && 'thirdPartyIds');
    if (missing) return done?.(new Error(`${missing} required`), null);
    const body = { userId: session.userId, category, thirdPartyIds };
    request.post(route('batchAddToListPath', { listId }), body, wholeReply(done));
  },

  batchRecAndComment(items: Item[], done?: Done<Reply>) {
    request.post(route('batchRecommendPath'), { items }, (reply) => {
      if (reply.itemResults) ownItems.cacheAndNotifyItems(Object.values(reply.itemResults));
      done?.(reply.error, reply);
    });
  },

  /** Recommends several items at once, without follow-up prompts. */
  silentBatchRecAndComment(items: Item[], origin?: string, done?: Done<Reply>) {
    if (!Array.isArray(items)) return;
    const records = items.map(({ title, description, thirdPartyId, thirdPartyProvider, categories }) => ({
      title,
      description,
      thirdPartyId,
      thirdPartyProvider,
      categories,
      category: categories?.[0],
      recommended: true,
    }));
    for (const item of records) itemEvents.recommendedItem({ item, origin });
    itemWrites.batchRecAndComment(records, done);
  },

  /** Likes another user's post about an item. Not the same as recommending the item. */
  like(itemId?: string, done?: Done<Item>) {
    setLike('itemLikePath', itemId, done);
  },

  unlike(itemId?: string, done?: Done<Item>) {
    setLike('itemUnlikePath', itemId, done);
  },

  clearItem(item: Item, done?: Done<Reply>) {
    request.put(route('clearItemPath', { itemId: item._id }), {}, wholeReply(done));
  },

  clearItemRating(item: Item, done?: Done<Reply>) {
    request.put(route('clearItemRatingPath', { itemId: item._id }), {}, wholeReply(done));
  },

  clearItemInsight(item: Item, done?: Done<Reply>) {
    request.put(route('clearItemInsightPath', { itemId: item._id }), {}, wholeReply(done));
  },

  /** Stores the item, calls back, then emits its event for other views. */
  _callback(error?: Failure | null, item?: Item | null, done?: Done<Item>, add = ownItems.addItem) {
    const stored = error || !item ? null : add(item);
    try {
      done?.(error, stored ?? item);
    } finally {
      // Other views must update even if the callback throws.
      EventEmitterManager.emit(null, keyEvent(ownItems.itemKey(stored ?? item)));
      if (stored && !stored.suggestionBased) itemWrites._checkRecMinimumAndNotify(stored);
    }
  },

  /** Unlocks the item's category if the user has recommended enough of its items. */
  _checkRecMinimumAndNotify({ recommended, categories, fromRecSelection, doneIt }: Item) {
    const first = categories?.[0];
    if (!recommended || !categories || !first || ownItems.interestIsUnlocked(first)) return;
    // Don't unlock the category while the user is still picking titles for it. The page with these picks unlocks it
    // when the user continues.
    if (fromRecSelection && !doneIt) return;
    const category = first === 'Shows' || first === 'Movies' ? 'screenplay' : first;
    itemRecords.whenAllLoaded(() => {
      if (!ownItems.hasMetMinimumRecCountForCategory(category)) return;
      EventEmitterManager.emit(null, Constants.ITEM_EVENTS.RECOMEND_MINIMUM_MET, category);
      onboardingEvents.todayUnlocked({ category, mechanism: 'Discover Recommendations' });
      appSettings.flowComplete(categories, (error) => {
        if (!error) serviceHooks.showUnlockedCategory(first);
      });
    });
  },
};
