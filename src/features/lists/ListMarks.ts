import { makeAutoObservable, runInAction } from 'mobx';
import type { List } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { stored } from '@/session/cache/stored';

type Marks = Record<string, true>;

const IMPORTED_KEY = 'seenImportedLists';
const TODAY_KEY = 'seenTodayLists';

/**
 * Decides which lists have a "New" label in My Stuff: imported lists, and those that the user has just added, for
 * example on the Today tab. All marks are keyed by list id.
 */
export class ListMarks {
  seenListsFromImport: Marks = {};
  seenListsFromToday: Marks = {};
  /** Lists added in this session. Not stored on the device. */
  pipListsFromToday: Marks = {};
  private mayLoadStored = true;

  constructor() {
    makeAutoObservable<this, 'mayLoadStored'>(this, { mayLoadStored: false }, { autoBind: true });
    void this.loadStored();
  }

  markToday({ _id }: List) {
    this.pipListsFromToday[_id] = true;
  }

  /** Imported lists keep the label until they are opened, for up to 30 days. */
  canShowImportPipForList = ({ _id }: List) => !this.seenListsFromImport[_id];
  clearImportPipForList({ _id }: List) {
    this.seenListsFromImport[_id] = true;
    CacheManager.editItem<Marks>(IMPORTED_KEY, (marks) => ({ ...marks, [_id]: true }));
  }

  shouldShowImportPipForToday = ({ _id }: List) => !!this.pipListsFromToday[_id];
  canShowImportPipForToday = ({ _id }: List) => !this.seenListsFromToday[_id];
  clearImportPipForToday({ _id }: List) {
    this.seenListsFromToday[_id] = true;
    CacheManager.editItem<Marks>(TODAY_KEY, (marks) => ({ ...marks, [_id]: true }));
  }

  reset() {
    this.mayLoadStored = false;
    this.seenListsFromImport = {};
    this.seenListsFromToday = {};
    this.pipListsFromToday = {};
  }

  private async loadStored() {
    const [imported, today] = await Promise.all([stored.record<Marks>(IMPORTED_KEY), stored.record<Marks>(TODAY_KEY)]);
    runInAction(() => {
      if (!this.mayLoadStored) return;
      this.seenListsFromImport = { ...imported, ...this.seenListsFromImport };
      this.seenListsFromToday = { ...today, ...this.seenListsFromToday };
    });
  }
}
