import { itemEvents } from '@/analytics/events/items';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { keyEvent } from '@/core/events';
import type { Done, Failure, Item } from '@/core/types';
import { KVItem } from '@/records/items/KVItem';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { request, type Answer, type Reply } from '../CoreService';
import { address, route } from '../route';
import { appSettings } from '../users/appSettings';
import { ownItems } from './ownItems';

type ItemReply = Reply<{ item: Item }>;
type Results = Record<string, Item>;

/** What answers after the user has changed is handed on, but neither stored nor announced. */
function takeItem(done?: Done<Item>, first?: (reply: ItemReply) => void): Answer<{ item: Item }> {
  const sameSession = session.watch();
  return (reply) => {
    if (!sameSession()) return done?.(reply.error, reply.item);
    first?.(reply);
    itemWrites._callback(reply.error, reply.item, done);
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
  const announce = ({ item }: ItemReply) => EventEmitterManager.emit(listId, event, item);
  request.put(route(key, { itemId, listId }), {}, takeItem(done, announce));
}

function setLike(key: 'itemLikePath' | 'itemUnlikePath', itemId?: string, done?: Done<Item>) {
  if (!itemId) return done?.(new Error('itemId required'), null);
  request.put<{ item: Item }>(route(key, { itemId }), { userId: session.userId }, ({ error, item }) =>
    done?.(error, item),
  );
}

/** Sends what the user does with items, and takes in what the server makes of it. */
export const itemWrites = {
  create(item: Item, done?: Done<Item>) {
    request.post(route('createItemPath'), { item: new KVItem(item) }, takeItem(done));
  },

  /** Sends fields besides that an item's write leaves out, null included. */
  createWithFieldOverride(item: Item, fields: Partial<Item>, done?: Done<Item>) {
    request.post(route('createItemPath'), { item: { ...new KVItem(item), ...fields } }, takeItem(done));
  },

  update(item: Item, done?: Done<Item>) {
    request.put(route('updateItemPath', { itemId: item._id }), { item: new KVItem(item) }, takeItem(done));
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
    request.post(route('batchAddToListPath', { listId }), body, (reply) => done?.(reply.error, reply));
  },

  batchRecAndComment(items: Item[], done?: Done<Reply>) {
    const sameSession = session.watch();
    request.post<{ itemResults: Results }>(address('/api/items/lab/batch/rec/and/comment'), { items }, (reply) => {
      if (reply.itemResults && sameSession()) ownItems.cacheAndNotifyItems(Object.values(reply.itemResults));
      done?.(reply.error, reply);
    });
  },

  /** Recommends many items at once, without the questions that follow a single one. */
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

  /** Likes somebody else's post of an item. Recommending the item is another thing. */
  like(itemId?: string, done?: Done<Item>) {
    setLike('itemLikePath', itemId, done);
  },

  unlike(itemId?: string, done?: Done<Item>) {
    setLike('itemUnlikePath', itemId, done);
  },

  clearItem(item: Item, done?: Done<Reply>) {
    request.put(route('clearItemPath', { itemId: item._id }), {}, (reply) => done?.(reply.error, reply));
  },

  clearItemRating(item: Item, done?: Done<Reply>) {
    request.put(route('clearItemRatingPath', { itemId: item._id }), {}, (reply) => done?.(reply.error, reply));
  },

  clearItemInsight(item: Item, done?: Done<Reply>) {
    request.put(route('clearItemInsightPath', { itemId: item._id }), {}, (reply) => done?.(reply.error, reply));
  },

  /** Stores a written item, answers with the stored record, then announces it to the views that show it. */
  _callback(error?: Failure | null, item?: Item | null, done?: Done<Item>) {
    const stored = error || !item ? null : ownItems.addItem(item);
    try {
      done?.(error, stored ?? item);
    } finally {
      // A caller that fails must not keep the other views of the item from hearing of it.
      EventEmitterManager.emit(null, keyEvent(ownItems.itemKey(stored ?? item)));
      if (stored && !stored.suggestionBased) itemWrites._checkRecMinimumAndNotify(stored);
    }
  },

  /** Enough recommendations unlock a category on Today. */
  _checkRecMinimumAndNotify({ recommended, categories }: Item) {
    const first = categories?.[0];
    if (!recommended || !categories || !first || ownItems.interestIsUnlocked(first)) return;
    const category = first === 'Shows' || first === 'Movies' ? 'screenplay' : first;
    if (!ownItems.hasMetMinimumRecCountForCategory(category)) return;
    EventEmitterManager.emit(null, Constants.ITEM_EVENTS.RECOMEND_MINIMUM_MET, category);
    onboardingEvents.todayUnlocked({ category, mechanism: 'Discover Recommendations' });
    const sameSession = session.watch();
    appSettings.flowComplete(categories, (_, user) => {
      if (sameSession()) accountState.setCurrentUser(user ?? {});
    });
  },
};
