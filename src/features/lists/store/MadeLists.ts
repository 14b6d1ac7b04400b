import { action, makeObservable, observable, runInAction } from 'mobx';
import { ListService } from '@/api/ListService';
import { SparkService } from '@/api/SparkService';
import { EVENTS } from '@/core/constants/appEvents';
import { CACHE } from '@/core/constants/storageKeys';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item, List } from '@/core/types';
import { KVItem } from '@/records/items/KVItem';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { PagedLists } from './PagedLists';

/** A list that the server proposed, and the one that the user made of it. */
interface ClaimedSpark {
  sparkId: string;
  listId: string;
}

/** Makes lists, also those that the server proposes. */
export class MadeLists extends PagedLists {
  creatingList = false;
  sparks: ClaimedSpark[] = [];
  /** New in My Stuff, because the user took them over on Today. */
  pipListsFromToday: Record<string, true> = {};

  constructor() {
    super();
    makeObservable(this, {
      creatingList: observable,
      sparks: observable.shallow,
      pipListsFromToday: observable,
      updateSparks: action,
      markPipTodayList: action,
    });
    CacheManager.getItem<ClaimedSpark[]>(CACHE.USER_SPARKS, (sparks) =>
      runInAction(() => Array.isArray(sparks) && void (this.sparks = sparks)),
    );
  }

  getListItems = ({ items = [] }: { items?: Item[] }) => items.map((item) => new KVItem(item));

  /** Gives the new list, or null when the server refused it. */
  async createListWithItems(list: Partial<List>, items: Item[]): Promise<List | null> {
    const sameSession = session.watch();
    runInAction(() => void (this.creatingList = true));
    const created = await ListService.createListWithItemsPromise(list, this.getListItems({ items })).catch(() => null);
    if (!sameSession()) return null;
    runInAction(() => {
      this.creatingList = false;
      if (created) this._hold(created);
    });
    return created ?? null;
  }

  /** Marks a list as new in My Stuff, and has it come with all that the server knows of it. */
  markPipTodayList(list?: List | null) {
    if (!list) return;
    this.pipListsFromToday[list._id] = true;
    void this.refetchListsForCategory(list.categories);
  }

  /** The user has made a list of what the server proposed, which proposes it no longer. */
  updateSparks(sparkId: string, listId: string) {
    SparkService.realizeSpark({ _id: sparkId }, () => EventEmitterManager.emit(null, EVENTS.CHECK_USER_SPARKS));
    this.sparks.push({ sparkId, listId });
    CacheManager.setItem(CACHE.USER_SPARKS, [...this.sparks]);
  }

  override reset() {
    super.reset();
    this.creatingList = false;
    this.sparks = [];
    this.pipListsFromToday = {};
  }
}
