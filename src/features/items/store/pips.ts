import { makeAutoObservable, observable, runInAction } from 'mobx';
import type { Item } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';

const SEEN_KEY = 'seenImportedMasterLists';
type Marks = Record<string, true>;

/**
 * The small marks of My Stuff on lists and items that are new there: from an import, or saved on Today. A list is named
 * by its state, an item by its catalogue's id.
 */
class ItemPips {
  seenBookMasterListsFromImport = observable.map<string, true>();
  seenMasterListsFromToday = observable.map<string, true>();
  pipMasterListsFromToday = observable.map<string, true>();
  pipItemsFromToday = observable.map<string, boolean>();
  seenItemsFromToday = observable.map<string, true>();
  /** Whether the stored marks are still wanted. */
  private isFresh = true;

  constructor() {
    makeAutoObservable<this, 'isFresh'>(this, { isFresh: false }, { autoBind: true });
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

  /** Only the list that was filled last has a mark; the items of earlier ones keep theirs. */
  markTodayMasterLists(list: string, thirdPartyIds: (string | number)[]) {
    this.pipMasterListsFromToday.replace({ [list]: true });
    for (const id of thirdPartyIds) this.pipItemsFromToday.set(String(id), true);
    this.seenMasterListsFromToday.clear();
  }

  shouldShowTodayPipForMasterLists = (list: string) => this.pipMasterListsFromToday.has(list);
  canShowTodayPipForMasterLists = (list: string) => !this.seenMasterListsFromToday.has(list);

  clearTodayPipForMasterList(list: string) {
    this.seenMasterListsFromToday.set(list, true);
  }

  clearTodayPipFromItem({ thirdPartyId }: Item) {
    this.seenItemsFromToday.set(String(thirdPartyId), true);
    this.pipItemsFromToday.set(String(thirdPartyId), false);
  }

  /** The next user has marks of their own. What is stored goes with the rest of the user's data. */
  reset() {
    this.isFresh = false;
    this.seenBookMasterListsFromImport.clear();
    this.seenMasterListsFromToday.clear();
    this.pipMasterListsFromToday.clear();
    this.pipItemsFromToday.clear();
    this.seenItemsFromToday.clear();
  }

  private keep() {
    this.isFresh = false;
    CacheManager.setItem(SEEN_KEY, Object.fromEntries(this.seenBookMasterListsFromImport));
  }
}

export const itemPips = new ItemPips();
