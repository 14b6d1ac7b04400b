import { makeAutoObservable, observable, runInAction } from 'mobx';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';

const SEEN_KEY = 'seenImportedMasterLists';
type Marks = Record<string, true>;

/**
 * Markers in My Stuff for new items, and for the standard lists that contain them, such as "Want to Watch". Items are
 * new after an import, or after the user has added them on the Today tab. A list's key is its state, such as
 * "bookmarked", and an item's key is its `thirdPartyId`.
 */
class ItemPips {
  seenBookMasterListsFromImport = observable.map<string, true>();
  seenMasterListsFromToday = observable.map<string, true>();
  pipMasterListsFromToday = observable.map<string, true>();
  pipItemsFromToday = observable.map<string, boolean>();
  seenItemsFromToday = observable.map<string, true>();
  /** Keys of the marked items by `thirdPartyId`, which a movie and a show can share. */
  private readonly keysFromToday = new Map<string, Set<string>>();
  /** False once the import markers have changed or been reset. `load` then ignores the outdated stored ones. */
  private isFresh = true;

  constructor() {
    makeAutoObservable<this, 'isFresh' | 'keysFromToday'>(
      this,
      { isFresh: false, keysFromToday: false },
      { autoBind: true },
    );
  }

  async load() {
    const seen = await CacheManager.getItemWithPromise<Marks>(SEEN_KEY);
    runInAction(() => {
      if (seen && this.isFresh) this.seenBookMasterListsFromImport.replace(seen);
    });
  }

  markImportedMasterLists() {
    this.seenBookMasterListsFromImport.clear();
    this.keep();
  }

  clearImportPipForMasterList(list: string) {
    this.seenBookMasterListsFromImport.set(list, true);
    this.keep();
  }

  canShowImportPipForMasterLists = (list: string) => !this.seenBookMasterListsFromImport.has(list);

  /** Marks a list and its new items. Only the latest list is marked, but items in earlier lists keep their markers. */
  markTodayMasterLists(list: string, thirdPartyIds: (string | number)[]) {
    this.pipMasterListsFromToday.replace({ [list]: true });
    for (const id of thirdPartyIds) this.pipItemsFromToday.set(String(id), true);
    this.seenMasterListsFromToday.clear();
  }

  /** Call before `markTodayMasterLists`, so that only these items are marked as new, not others with the same id. */
  noteItemsFromToday(items: readonly Item[]) {
    for (const item of items) {
      const id = String(item.thirdPartyId);
      this.keysFromToday.set(id, new Set(this.keysFromToday.get(id)).add(identity.getItemKey(item)));
    }
  }

  isNewFromToday = (item: Item) => {
    const id = String(item.thirdPartyId);
    return !!this.pipItemsFromToday.get(id) && (this.keysFromToday.get(id)?.has(identity.getItemKey(item)) ?? true);
  };

  shouldShowTodayPipForMasterLists = (list: string) => this.pipMasterListsFromToday.has(list);
  canShowTodayPipForMasterLists = (list: string) => !this.seenMasterListsFromToday.has(list);

  clearTodayPipForMasterList(list: string) {
    this.seenMasterListsFromToday.set(list, true);
  }

  clearTodayPipFromItem({ thirdPartyId }: Item) {
    this.seenItemsFromToday.set(String(thirdPartyId), true);
    this.pipItemsFromToday.set(String(thirdPartyId), false);
  }

  /** Clears the markers in memory. The stored ones are deleted with the rest of the user's data. */
  reset() {
    this.isFresh = false;
    this.seenBookMasterListsFromImport.clear();
    this.seenMasterListsFromToday.clear();
    this.pipMasterListsFromToday.clear();
    this.pipItemsFromToday.clear();
    this.keysFromToday.clear();
    this.seenItemsFromToday.clear();
  }

  private keep() {
    this.isFresh = false;
    CacheManager.setItem(SEEN_KEY, Object.fromEntries(this.seenBookMasterListsFromImport));
  }
}

export const itemPips = new ItemPips();
