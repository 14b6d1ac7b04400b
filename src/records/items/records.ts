import { action, makeObservable, observable } from 'mobx';
import { MULTIPEER } from '@/core/constants/tv';
import { identity } from '@/core/items/identity';
import type { Done, Item } from '@/core/types';
import { tellTv } from '@/session/tv/tellTv';
import type { Change, Send } from '../Entry';
import type { ItemEntry } from './ItemEntry';
import { isActedOn, ItemTable } from './ItemTable';
import { itemShelves } from './shelves';

/** Whether the user has said anything with the item that others may see. */
const hasPost = (item: Item) =>
  isActedOn(item) ||
  !!(item.recommended || item.disliked || item.rating || (item.latestInsight && !item.latestInsight.archived));

const STATES = ['bookmarked', 'inProgress', 'doneIt'] as const;

const allEmpty = (item: Item): Item => Object.fromEntries(Object.keys(item).map((name) => [name, undefined]));

/** New marks with the dates that the server will give them, so that the item stands in its new place at once. */
function withDates(known: Item, marks: Item, now: string): Item {
  const shown = { ...marks, _internalDeleted: false };
  if (STATES.every((state) => !!known[state] === !!marks[state])) return shown;
  const { myStuffCreateDate, doneItDate } = known;
  return {
    myStuffCreateDate: myStuffCreateDate ?? now,
    myStuffLastUpdateDate: now,
    doneItDate: marks.doneIt ? (doneItDate ?? now) : doneItDate,
    ...shown,
  };
}

/** A linked television shows what is saved, whichever way that has changed. */
function tellOfSave(wasSaved: boolean, item: Item) {
  const { BOOKMARK, UNBOOKMARK } = MULTIPEER.TYPES;
  if (!!item.bookmarked !== wasSaved) tellTv(item, { type: wasSaved ? UNBOOKMARK : BOOKMARK, item });
}

interface ItemChange extends Omit<Change<Item, Item>, 'answer'> {
  /** The answer brings no record: what was shown is what there is. */
  isFinal?: boolean;
}

/** Sends an item. The service takes in the record that comes back before it answers. */
type Write = (item: Item, done: Done<Item>) => void;

/** The signed-in user's items, and how they change when something comes from the server or from the device. */
class ItemRecords extends ItemTable {
  /** The first items are there. */
  initialItemsLoaded = false;
  /** Every item of the user is in the map. */
  allItemsLoaded = false;
  /** Hears of every record that the user's own writes have changed. */
  onOwnChange: (item: Item) => void = () => {};

  constructor() {
    super();
    makeObservable(this, {
      initialItemsLoaded: observable,
      allItemsLoaded: observable,
      addItemToMap: action,
      batchAddItemsToMap: action,
      refreshItems: action,
      addCachedItems: action,
      populateItemMap: action,
      markLoaded: action,
      reset: action,
    });
  }

  /**
   * What the user does with an item: shown at once, sent when the item's earlier changes have been answered, so that the
   * last tap wins here and on the server, and taken back when it is refused.
   */
  change(item: Item, { isFinal, ...change }: ItemChange, done?: Done<Item>): ItemEntry {
    const entry = this.entryFor(item);
    let wasSaved = false;
    const [first, ...later] = [change.send].flat();
    const send: Send<Item, Item>[] = [
      (answer, known) => {
        wasSaved = !!known.bookmarked;
        first!(answer, known);
      },
      ...later,
    ];
    entry.change<Item>({ ...change, send, answer: isFinal ? undefined : () => null }, (error, result) => {
      if (isFinal && !error) this.onOwnChange(entry.known);
      if (!error) tellOfSave(wasSaved, { ...entry.known });
      if (error && !entry.isOwn && !entry.isWaiting) this.forget(entry);
      done?.(error, result);
    });
    return entry;
  }

  /** Sets marks of an item. `write` sends what the item is, and of what the user did with it only these marks. */
  mark(item: Item, marks: Item, write: Write, done?: Done<Item>, isToldByCaller = false) {
    const now = new Date().toISOString();
    this.change(
      item,
      {
        isToldByCaller,
        show: (known) => withDates(known, marks, now),
        send: (answer, known) => write({ ...identity.cleanItem(known), ...marks }, answer),
      },
      done,
    );
  }

  /** Takes in an item as the server sent it. The first creation date stays, and so does a rating that it lacks. */
  addItemToMap(item: Item, notify = true) {
    const clean = (copy: Item, known: Item) => {
      // It may have been taken back on another device: without the new date the next fetch will tell.
      if (known.rating && !copy.rating) delete copy.lastUpdateDate;
      return identity.cleanItemBeforeMerge(copy);
    };
    this.onOwnChange(this.merge(item, clean).known);
    if (notify) this.refreshSearch();
  }

  batchAddItemsToMap(items: Item[]) {
    for (const item of items) this.addItemToMap(item, false);
    this.refreshSearch();
  }

  /**
   * Takes in whole records. A newer one than ours also tells that the user has taken their rating back; others were on
   * their way while the user changed the item.
   */
  refreshItems(items: Item[]) {
    for (const item of items) {
      const held = this.entryOf(identity.getItemKey(item))?.known.lastUpdateDate;
      if (!held || !item.lastUpdateDate || item.lastUpdateDate > held) this.merge(item, identity.cleanFetchedItem);
    }
    this.refreshSearch();
  }

  /** Takes over what the device has kept, except where something newer is there already. */
  addCachedItems(items: Item[]) {
    for (const item of items) {
      const key = identity.getItemKey(item);
      if (!this.itemsMap.has(key)) this.show(this.entries.get(key) ?? this.add(key, { ...item }));
    }
  }

  /** Replaces everything by the user's full list. What has yet to reach the server stays. */
  populateItemMap(items: Item[]) {
    const gone = new Set(this.entries.keys());
    for (const item of items) {
      const key = identity.getItemKey(item);
      const entry = this.entries.get(key);
      // What a record lacks that hasn't changed since was lost on the way.
      const isSame = !!item.lastUpdateDate && item.lastUpdateDate === entry?.known.lastUpdateDate;
      if (entry) entry.hear(isSame ? item : { ...allEmpty(entry.known), ...item });
      this.show(entry ?? this.add(key, { ...item }));
      gone.delete(key);
    }
    for (const key of gone) {
      const entry = this.entries.get(key)!;
      if (!entry.isWaiting) this.forget(entry);
    }
    this.markLoaded({ all: true });
  }

  /** Until all items are there, single ones are looked up like this. */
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
    // A deleted post is there again once the user has posted anew.
    if (entry.known._internalDeleted && hasPost(item)) fields._internalDeleted = false;
    entry.isOwn = true;
    entry.hear(fields);
    this.show(entry);
    return entry;
  }
}

export const itemRecords = new ItemRecords();
