import { action, makeObservable, observable } from 'mobx';
import { MULTIPEER } from '@/core/constants/tv';
import { identity } from '@/core/items/identity';
import { withMember } from '@/core/members';
import type { Done, Item } from '@/core/types';
import { session } from '@/session/session';
import { sendToTv } from '@/session/tv/sendToTv';
import type { Change, Send } from '../Entry';
import type { ItemEntry } from './ItemEntry';
import { isActedOn, ItemTable } from './ItemTable';
import { itemShelves } from './shelves';

/** Whether the item has a state, rating or review that others can see. */
const hasPost = (item: Item) =>
  isActedOn(item) ||
  !!(item.recommended || item.disliked || item.rating || (item.latestInsight && !item.latestInsight.archived));

const STATES = ['bookmarked', 'inProgress', 'doneIt'] as const;

const allEmpty = (item: Item): Item => Object.fromEntries(Object.keys(item).map((name) => [name, undefined]));

/** Whether the change finishes an item that the user had finished before. If so, its old date no longer counts. */
const isFinishedAgain = (known: Item, marks: Item) => !!marks.doneIt && !known.doneIt && !!known.doneItDate;

/** Adds the dates that the server will set, so that the item moves to its new position immediately. */
function withDates(known: Item, marks: Item, now: string): Item {
  const shown = { ...marks, _internalDeleted: false };
  if (STATES.every((state) => !!known[state] === !!marks[state])) return shown;
  const { myStuffCreateDate, doneItDate } = known;
  return {
    myStuffCreateDate: myStuffCreateDate ?? now,
    myStuffLastUpdateDate: now,
    doneItDate: marks.doneIt && !(known.doneIt && doneItDate) ? now : doneItDate,
    ...shown,
  };
}

function sendSaveToTv(wasSaved: boolean, item: Item) {
  const { BOOKMARK, UNBOOKMARK } = MULTIPEER.TYPES;
  if (!!item.bookmarked !== wasSaved) sendToTv(item, { type: wasSaved ? UNBOOKMARK : BOOKMARK, item });
}

interface ItemChange extends Omit<Change<Item, Item>, 'fromResponse'> {
  /** Keeps the optimistic update on success, because the response contains no record. */
  isFinal?: boolean;
}

/** Sends an item. The API layer stores the returned record before it calls `done`. */
type Write = (item: Item, done: Done<Item>) => void;

/** The signed-in user's items, merged from the server, the device cache and pending changes. */
class ItemRecords extends ItemTable {
  initialItemsLoaded = false;
  allItemsLoaded = false;
  /** Called with every record that changed because of the user's own writes. */
  onOwnChange: (item: Item) => void = () => {};

  constructor() {
    super();
    makeObservable(this, {
      initialItemsLoaded: observable,
      allItemsLoaded: observable,
      addItemToMap: action,
      noteInList: action,
      batchAddItemsToMap: action,
      refreshItems: action,
      addCachedItems: action,
      populateItemMap: action,
      markLoaded: action,
      reset: action,
    });
  }

  /**
   * Applies a user's change optimistically and sends it after the item's earlier changes, so that the last tap wins.
   * Rolls it back on failure.
   */
  change(item: Item, { isFinal, ...change }: ItemChange, done?: Done<Item>): ItemEntry {
    const entry = this.entryFor(item);
    let wasSaved = false;
    const [first, ...later] = [change.send].flat();
    const send: Send<Item, Item>[] = [
      (callback, known) => {
        wasSaved = !!known.bookmarked;
        first!(callback, known);
      },
      ...later,
    ];
    entry.change<Item>({ ...change, send, fromResponse: isFinal ? undefined : () => null }, (error, result) => {
      if (isFinal && !error) this.onOwnChange(entry.known);
      if (!error) sendSaveToTv(wasSaved, { ...entry.known });
      if (error && !entry.isOwn && !entry.hasPendingChanges) this.removeEntry(entry);
      done?.(error, result);
    });
    return entry;
  }

  /** Changes an item's state. Sends the item's descriptive fields and `marks`, but not its other states. */
  mark(item: Item, marks: Item, write: Write, done?: Done<Item>, callerShowsError = false) {
    const now = new Date().toISOString();
    this.change(
      item,
      {
        callerShowsError,
        show: (known) => withDates(known, marks, now),
        send: (callback, known) => {
          const date = isFinishedAgain(known, marks) && { doneItDate: now };
          // Leave out the stored dates, which may have changed on another device.
          write({ ...identity.newToUser(known), ...date, ...marks }, callback);
        },
      },
      done,
    );
  }

  /**
   * Merges an item from the server. Keeps the stored creation date, and also the stored rating if the copy has none.
   */
  addItemToMap(item: Item, notify = true) {
    const clean = (copy: Item, known: Item) => {
      // The copy may have no rating because the user removed it on another device. Don't store the copy's date, so that
      // `refreshItems` treats the next full record as newer and removes the rating.
      if (known.rating && !copy.rating) delete copy.lastUpdateDate;
      return identity.cleanItemBeforeMerge(copy);
    };
    this.onOwnChange(this.merge(item, clean).known);
    if (notify) this.refreshSearch();
  }

  noteInList(items: readonly Item[], listId: string) {
    for (const item of items) {
      const entry = this.entryFor(item);
      entry.merge({ belongsToLists: withMember(entry.known.belongsToLists, listId, true) });
    }
    this.refreshSearch();
  }

  batchAddItemsToMap(items: Item[]) {
    for (const item of items) this.addItemToMap(item, false);
    this.refreshSearch();
  }

  /**
   * Merges complete records. If one is newer than the stored record, a missing rating means that the user removed it.
   * Older ones are skipped: they were requested before the user changed the item.
   */
  refreshItems(items: Item[]) {
    for (const item of items) {
      const knownDate = this.entryOf(identity.getItemKey(item))?.known.lastUpdateDate;
      if (!knownDate || !item.lastUpdateDate || item.lastUpdateDate > knownDate)
        this.merge(item, identity.cleanFetchedItem);
    }
    this.refreshSearch();
  }

  addCachedItems(items: Item[]) {
    for (const item of items) {
      const key = identity.getItemKey(item);
      if (!this.itemsMap.has(key)) this.publish(this.entries.get(key) ?? this.add(key, { ...item }));
    }
  }

  /** Replaces all items with the user's full list. Items with pending changes stay. */
  populateItemMap(items: Item[]) {
    const gone = new Set(this.entries.keys());
    for (const item of items) {
      const key = identity.getItemKey(item);
      const entry = this.entries.get(key);
      // If the dates are the same, a missing field is a gap in the response, not a deletion.
      const isSame = !!item.lastUpdateDate && item.lastUpdateDate === entry?.known.lastUpdateDate;
      if (entry) entry.merge(isSame ? item : { ...allEmpty(entry.known), ...item });
      this.publish(entry ?? this.add(key, { ...item }));
      gone.delete(key);
    }
    for (const key of gone) {
      const entry = this.entries.get(key)!;
      if (!entry.hasPendingChanges) this.removeEntry(entry);
    }
    this.markLoaded({ all: true });
  }

  /**
   * Runs `work` once all items have loaded, or failed to load. Use it for work that reads lists, counts or all items.
   * Single items can be looked up at any time.
   */
  whenAllLoaded = (work: () => void) => {
    if (this.allItemsLoaded) work();
    else void this.loadAll().then(session.unlessEnded(work));
  };

  lookUpWith(lookUp: (key: string) => Item | null) {
    this.lookUp = lookUp;
  }

  markLoaded({ initial = this.initialItemsLoaded, all = this.allItemsLoaded }) {
    if (all && !this.allItemsLoaded) this.lookUp = null;
    this.initialItemsLoaded = initial;
    this.allItemsLoaded = all;
    if (all) this.refreshSearch();
  }

  reset() {
    this.entries.clear();
    this.itemsMap.clear();
    itemShelves.clear();
    this.lookUp = null;
    this.markLoaded({ initial: false, all: false });
    this.refreshSearch();
  }

  private merge(item: Item, clean: (copy: Item, known: Item) => Item) {
    const key = identity.getItemKey(item);
    const entry = this.entryOf(key) ?? this.add(key, {}, false);
    const fields = entry.isOwn ? clean({ ...item }, entry.known) : { ...item };
    // Don't store the group that the item was posted in, or each later change would post the item there again.
    delete fields.club;
    // If the user has deleted their post about this item and now saves or rates the item again, the post comes back.
    if (entry.known._internalDeleted && hasPost(item)) fields._internalDeleted = false;
    entry.isOwn = true;
    entry.merge(fields);
    this.publish(entry);
    return entry;
  }
}

export const itemRecords = new ItemRecords();
