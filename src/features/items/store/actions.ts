import { ItemService } from '@/api/ItemService';
import { serviceHooks } from '@/api/serviceHooks';
import { identity } from '@/core/items/identity';
import { withMember } from '@/core/members';
import type { Done, Item, List } from '@/core/types';
import type { Send } from '@/records/Entry';
import { itemRecords } from '@/records/items/records';
import type { UndoRecord } from '@/records/items/undoRecord';
import { lists } from '@/records/tables';

const SAVED = { bookmarked: true, inProgress: false, doneIt: false };
const STARTED = { bookmarked: false, inProgress: true, doneIt: false };
const DONE = { bookmarked: false, inProgress: false, doneIt: true };
const NO_STATE = { bookmarked: false, inProgress: false, doneIt: false };
/** Fields for creating a record of an item that the user hasn't acted on. */
const NO_MARKS = { suggestionBased: false, recommended: false, doneIt: false };

const mark = (item: Item, marks: Item, done?: Done<Item>, callerShowsError = false) =>
  itemRecords.mark(item, marks, (body, callback) => ItemService.create(body, callback), done, callerShowsError);

const setRecommended = (item: Item, recommended: boolean, done?: (item: Item) => void) =>
  itemRecords.change(
    item,
    {
      show: { recommended },
      send: (callback, known) =>
        ItemService.createWithFieldOverride(identity.newToUser(known), { recommended }, callback),
    },
    (error, liked) => !error && liked && done?.(liked),
  );

/** First step of a change: creates the user's record of an item if there is none. */
function createIfMissing(item: Item): Send<Item, Item> {
  const entry = itemRecords.entryFor(item);
  // An earlier change may have created the record in the meantime.
  return (callback, known) =>
    entry.isOwn
      ? callback(null, entry.record)
      : ItemService.create({ ...identity.cleanItem(known), ...NO_MARKS }, callback);
}

/** Returns the changes to a list when an item is added or removed. */
function withItem(list: List, item: Item, isIn: boolean): Partial<List> {
  const { items, itemsCount = items?.length } = list;
  const others = items?.filter((other) => !identity.isSameItem(other, item));
  if (isIn && others && others.length < items!.length) return {};
  const now = others && (isIn ? [...others, item] : others);
  // Cards load only some items of a long list, so the removed item may be one of the others.
  const isPart = !items || items.length < itemsCount!;
  const more = (now && now.length - items!.length) || (isIn ? 1 : isPart ? -1 : 0);
  return {
    lastUpdateDate: new Date().toISOString(),
    ...(now && { items: now }),
    ...(itemsCount !== undefined && { itemsCount: Math.max(0, itemsCount + more) }),
  };
}

/** The user's actions on items. All are applied optimistically and rolled back on failure. */
export const actions = {
  /** Calls back after the server's response, even on failure. */
  bookmark(item: Item, done?: () => void) {
    mark(item, SAVED, () => done?.());
  },

  markInProgress: (item: Item) => mark(item, STARTED),

  /** Calls back with the item's record, or without one on failure. */
  markDone: (item: Item, done?: (item?: Item | null) => void) => mark(item, DONE, (_, finished) => done?.(finished)),

  markRead: (item: Item, doneItDate: string, done?: (item?: Item | null) => void) =>
    mark(item, { ...DONE, doneItDate }, (_, finished) => done?.(finished)),

  /** Sets the given fields, such as `doneIt` and `recommended`. The caller shows the error. */
  setMarks: (item: Item, marks: Item, done: Done<Item>) => mark(item, marks, done, true),

  /** Calls back on success only. */
  likeItem: (item: Item, done?: (item: Item) => void) => setRecommended(item, true, done),
  unlikeItem: (item: Item, done?: (item: Item) => void) => setRecommended(item, false, done),

  addRating(item: Item, rating: number, onLiked: (item: Item) => void) {
    const marks: Item = { ...DONE, suggestionBased: false, rating, ...(item.club && { club: item.club }) };
    if (item.categories?.[0] === 'Shows') serviceHooks.offerNotifications(item);
    if (rating >= 4) onLiked({ ...identity.cleanItem(itemRecords.getItem(item) ?? item), ...marks });
    mark(item, marks);
  },

  removeFromMyStuff(item: Item) {
    // Clear the dates, so that the item gets new ones if the user adds it again.
    const noDates = { doneItDate: null, myStuffLastUpdateDate: null };
    const entry = itemRecords.change(item, {
      show: { ...NO_STATE, ...noDates, myStuffCreateDate: null },
      send: (callback, known) =>
        ItemService.createWithFieldOverride(
          { ...identity.cleanItem(known), ...NO_STATE, myStuffCreateDate: undefined },
          noDates,
          callback,
        ),
    });
    itemRecords.removeFromLists(entry);
  },

  /**
   * Creates the user's record of an item if there is none. For an item with a `club`, always creates a post in that
   * group.
   */
  addItemForUserIfNeeded(item: Item, done?: Done<Item>, callerShowsError = false) {
    const entry = itemRecords.entryFor(item);
    if (item.club) {
      const { thirdPartyId, thirdPartyProvider, categories, title, club } = item;
      const post = entry.isOwn
        ? { thirdPartyId, thirdPartyProvider, categories, title, club }
        : { ...identity.newToUser(item), ...NO_MARKS, club };
      const send: Send<Item, Item> = (callback) => ItemService.create(post, callback);
      return void itemRecords.change(item, { show: {}, send, callerShowsError: true }, done);
    }
    if (entry.isOwn) return done?.(null, entry.record);
    itemRecords.change(item, { show: {}, send: createIfMissing(item), callerShowsError }, done);
  },

  addItemToList(item: Item, list: List, done?: Done<Item>) {
    const entry = itemRecords.entryFor(item);
    // If the user has no record of the item yet, use its catalog id: `item` may be another user's record.
    const withOwnId = () => ({ ...item, _id: entry.isOwn ? entry.record._id : (item.itemInfoId ?? item._id) });
    itemRecords.change(
      item,
      {
        show: ({ belongsToLists }) => ({ belongsToLists: withMember(belongsToLists, list._id, true) }),
        alsoSettle: [lists.applyOptimistically(list, (known) => withItem(known, withOwnId(), true))],
        send: [createIfMissing(item), (callback, known) => ItemService.addToList(known._id, list._id, callback)],
      },
      done,
    );
  },

  removeItemFromList(item: Item, list: List, done?: Done<Item>) {
    // An item from a search has a different id than the record in the list.
    const entry = lists.of(list).items?.find((other) => identity.isSameItem(other, item));
    itemRecords.change(
      item,
      {
        show: ({ belongsToLists }) => ({ belongsToLists: withMember(belongsToLists, list._id, false) }),
        alsoSettle: [lists.applyOptimistically(list, (known) => withItem(known, item, false))],
        send: (callback, known) => ItemService.removeFromList(entry?._id ?? known._id, list._id, callback),
      },
      done,
    );
  },

  /**
   * Restores an item's earlier state. If it had no rating, clears the current one first, because the server keeps a
   * rating that the request omits.
   */
  undoItemStateChange(item: Item, before: UndoRecord) {
    const { rating, doneItDate, myStuffLastUpdateDate } = before;
    const entry = itemRecords.entryFor(item);
    itemRecords.change(item, {
      show: { ...before },
      send: [
        (callback, known) => {
          if (rating || !known.rating) return callback();
          ItemService.clearItemRating(known, (error) => {
            if (!error) entry.merge({ rating: null });
            callback(error);
          });
        },
        (callback, known) =>
          ItemService.createWithFieldOverride({ ...known, ...before }, { doneItDate, myStuffLastUpdateDate }, callback),
      ],
    });
  },
};
