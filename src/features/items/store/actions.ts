import { aboveServices } from '@/api/aboveServices';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { identity } from '@/core/items/identity';
import type { Done, Item, List } from '@/core/types';
import { changeItem } from '@/records/items/changes';
import { itemRecords } from '@/records/items/records';
import type { UndoRecord } from '@/records/items/undoRecord';
import { tellTv } from '@/session/tv/tellTv';

const SAVED = { bookmarked: true, inProgress: false, doneIt: false };
const STARTED = { bookmarked: false, inProgress: true, doneIt: false };
const DONE = { bookmarked: false, inProgress: false, doneIt: true };
const NO_STATE = { bookmarked: false, inProgress: false, doneIt: false };
/** Makes a record of an item without saying anything about it. */
const NOTHING_SAID = { suggestionBased: false, recommended: false, doneIt: false };

const listsOf = (item: Item) => itemRecords.getItem(item)?.belongsToLists ?? [];

/** New marks with the dates that the server will give them, so that the item stands in its new place at once. */
function withDates(item: Item, marks: Item): Item {
  const before = itemRecords.getItem(item);
  const shown = { ...marks, _internalDeleted: false };
  const states = Object.keys(NO_STATE) as (keyof typeof NO_STATE)[];
  if (states.every((state) => !!before?.[state] === !!marks[state])) return shown;
  const now = new Date().toISOString();
  const { myStuffCreateDate, doneItDate } = before ?? {};
  return {
    myStuffCreateDate: myStuffCreateDate ?? now,
    myStuffLastUpdateDate: now,
    doneItDate: marks.doneIt ? (doneItDate ?? now) : doneItDate,
    ...shown,
  };
}

const body = (known: Item, marks: Item): Item => ({ ...identity.cleanItem(known), ...marks });

/** Sends what an item is, and of what the user did with it only these marks. */
function mark(item: Item, marks: Item, done?: Done<Item>, isToldByCaller = false) {
  changeItem(item, {
    isToldByCaller,
    shown: withDates(item, marks),
    send: (entry, answer) => ItemService.create(body(entry.known, marks), answer),
    done,
  });
}

function setRecommended(item: Item, recommended: boolean, done?: (item: Item) => void) {
  changeItem(item, {
    shown: { recommended },
    send: (entry, answer) =>
      ItemService.createWithFieldOverride(identity.cleanItem(entry.known), { recommended }, answer),
    done: (error, liked) => !error && liked && done?.(liked),
  });
}

/** What the user can do with an item. All of it shows at once, and is taken back when the server refuses it. */
export const actions = {
  /** Answers when the server has, whatever it said. */
  bookmark(item: Item, done?: () => void) {
    mark(item, SAVED, (_, saved) => {
      done?.();
      if (saved) tellTv(saved, { type: Constants.MULTIPEER.TYPES.BOOKMARK, item: saved });
    });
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
    if (item.categories?.[0] === 'Shows') aboveServices.offerNotifications(item);
    if (rating >= 4) onLiked(body(itemRecords.getItem(item) ?? item, marks));
    mark(item, marks);
  },

  removeFromMyStuff(item: Item) {
    const noDates = { myStuffLastUpdateDate: null };
    const entry = changeItem(item, {
      shown: { ...NO_STATE, ...noDates },
      send: ({ known }, answer) =>
        ItemService.createWithFieldOverride(
          body(known, { ...NO_STATE, myStuffCreateDate: undefined }),
          noDates,
          answer,
        ),
    });
    itemRecords.takeOut(entry);
  },

  /** Gives the user a record of the item when they have none. */
  addItemForUserIfNeeded(item: Item, done?: Done<Item>) {
    const entry = itemRecords.entryFor(item);
    if (item.club) entry.record.club = item.club;
    if (entry.isOwn) return done?.(null, entry.record);
    changeItem(item, {
      shown: {},
      // An earlier change may have made the record meanwhile.
      send: ({ isOwn, known, record }, answer) =>
        isOwn ? answer(null, record) : ItemService.create(body(known, NOTHING_SAID), answer),
      done,
    });
  },

  /** An item that the user has no record of gets one first, in the same turn: a quick "no, take it out" comes after. */
  addItemToList(item: Item, list: List, done?: Done<Item>) {
    changeItem(item, {
      shown: { belongsToLists: [...listsOf(item).filter((id) => id !== list._id), list._id] },
      send(entry, answer) {
        const add = (own: Item) => ItemService.addToList(own._id, list._id, answer);
        if (entry.isOwn) return add(entry.known);
        ItemService.create(body(entry.known, NOTHING_SAID), (error, own) => (own ? add(own) : answer(error)));
      },
      done,
    });
  },

  removeItemFromList(item: Item, list: List, done?: Done<Item>) {
    changeItem(item, {
      shown: { belongsToLists: listsOf(item).filter((id) => id !== list._id) },
      send: ({ known }, answer) => ItemService.removeFromList(known._id, list._id, answer),
      done,
    });
  },

  /** Puts an item back as it was. The server keeps stars that a write leaves out, so they are taken back first. */
  undoItemStateChange(item: Item, before: UndoRecord) {
    const { doneItDate, myStuffLastUpdateDate } = before;
    changeItem(item, {
      shown: { ...before },
      send(entry, answer) {
        const restore = () =>
          ItemService.createWithFieldOverride(
            { ...entry.known, ...before },
            { doneItDate, myStuffLastUpdateDate },
            answer,
          );
        if (before.rating || !entry.known.rating) return restore();
        ItemService.clearItemRating(entry.known, (error) => {
          if (error) return answer(error);
          entry.hear({ rating: null });
          restore();
        });
      },
    });
  },
};
