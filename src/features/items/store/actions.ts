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
/** Makes a record of an item without saying anything about it. */
const NOTHING_SAID = { suggestionBased: false, recommended: false, doneIt: false };

const mark = (item: Item, marks: Item, done?: Done<Item>, callerShowsError = false) =>
  itemRecords.mark(item, marks, (body, callback) => ItemService.create(body, callback), done, callerShowsError);

const setRecommended = (item: Item, recommended: boolean, done?: (item: Item) => void) =>
  itemRecords.change(
    item,
    {
      show: { recommended },
      send: (callback, known) =>
        ItemService.createWithFieldOverride(identity.cleanItem(known), { recommended }, callback),
    },
    (error, liked) => !error && liked && done?.(liked),
  );

/** Gives the user a record of an item that they have none of, as the first step of a change. */
function ownFirst(item: Item): Send<Item, Item> {
  const entry = itemRecords.entryFor(item);
  // An earlier change may have made the record meanwhile.
  return (callback, known) =>
    entry.isOwn
      ? callback(null, entry.record)
      : ItemService.create({ ...identity.cleanItem(known), ...NOTHING_SAID }, callback);
}

/** An item in a list, or out of it; one that stands there twice goes whole. Of some lists only the count is known. */
function withItem(list: List, item: Item, isIn: boolean): Partial<List> {
  const { items, itemsCount = items?.length } = list;
  const others = items?.filter((other) => !identity.isSameItem(other, item));
  if (isIn && others && others.length < items!.length) return {};
  const now = others && (isIn ? [...others, item] : others);
  const more = now ? now.length - items!.length : isIn ? 1 : -1;
  return {
    ...(now && { items: now }),
    ...(itemsCount !== undefined && { itemsCount: Math.max(0, itemsCount + more) }),
  };
}

/** What the user can do with an item. All of it shows at once, and is taken back when the server refuses it. */
export const actions = {
  /** Answers when the server has, whatever it said. */
  bookmark(item: Item, done?: () => void) {
    mark(item, SAVED, () => done?.());
  },

  markInProgress: (item: Item) => mark(item, STARTED),

  /** Answers with the item's record, or with nothing after a failure. */
  markDone: (item: Item, done?: (item?: Item | null) => void) => mark(item, DONE, (_, finished) => done?.(finished)),

  markRead: (item: Item, doneItDate: string, done?: (item?: Item | null) => void) =>
    mark(item, { ...DONE, doneItDate }, (_, finished) => done?.(finished)),

  /** Sets any of the marks. The caller tells the user when the server refuses them. */
  setMarks: (item: Item, marks: Item, done: Done<Item>) => mark(item, marks, done, true),

  /** Answers only when it went well. */
  likeItem: (item: Item, done?: (item: Item) => void) => setRecommended(item, true, done),
  unlikeItem: (item: Item, done?: (item: Item) => void) => setRecommended(item, false, done),

  addRating(item: Item, rating: number, onLiked: (item: Item) => void) {
    const marks: Item = { ...DONE, suggestionBased: false, rating, ...(item.club && { club: item.club }) };
    if (item.categories?.[0] === 'Shows') serviceHooks.offerNotifications(item);
    if (rating >= 4) onLiked({ ...identity.cleanItem(itemRecords.getItem(item) ?? item), ...marks });
    mark(item, marks);
  },

  removeFromMyStuff(item: Item) {
    // If the user adds the item again, it counts from then on.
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

  /** Gives the user a record of the item when they have none. */
  addItemForUserIfNeeded(item: Item, done?: Done<Item>, callerShowsError = false) {
    const entry = itemRecords.entryFor(item);
    if (item.club) {
      // Whatever the user has done with it before: the group gets a post of its own.
      const { thirdPartyId, thirdPartyProvider, categories, title, club } = item;
      const post = entry.isOwn
        ? { thirdPartyId, thirdPartyProvider, categories, title, club }
        : { ...identity.newToUser(item), ...NOTHING_SAID, club };
      const send: Send<Item, Item> = (callback) => ItemService.create(post, callback);
      return void itemRecords.change(item, { show: {}, send, callerShowsError: true }, done);
    }
    if (entry.isOwn) return done?.(null, entry.record);
    itemRecords.change(item, { show: {}, send: ownFirst(item), callerShowsError }, done);
  },

  /** The list shows it too, and both take it back when it is refused. */
  addItemToList(item: Item, list: List, done?: Done<Item>) {
    itemRecords.change(
      item,
      {
        show: ({ belongsToLists }) => ({ belongsToLists: withMember(belongsToLists, list._id, true) }),
        alsoSettle: [
          lists.applyOptimistically(list, (known) =>
            withItem(known, { ...item, _id: itemRecords.getItem(item)?._id }, true),
          ),
        ],
        send: [ownFirst(item), (callback, known) => ItemService.addToList(known._id, list._id, callback)],
      },
      done,
    );
  },

  removeItemFromList(item: Item, list: List, done?: Done<Item>) {
    // What a search found has another id than the record in the list.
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

  /** Puts an item back as it was. The server keeps stars that a write leaves out, so they are taken back first. */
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
