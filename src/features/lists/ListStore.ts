import { action, makeObservable, runInAction } from 'mobx';
import { ListService } from '@/api/ListService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { identity } from '@/core/items/identity';
import type { Done, Item, List } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { MadeLists } from './store/MadeLists';
import { moveItem } from './store/moveItem';

const DATES_KEY = 'followedListsDates';

/** Lets the list know what the server said, then hands the answer on. */
const answerAfter =
  (settle?: Done<Item>, done?: Done<Item>): Done<Item> =>
  (error, item) => {
    settle?.(error);
    done?.(error, item);
  };

/** The user's lists: those that they made and those of others that they saved. */
export class ListStore extends MadeLists {
  /** For each list with a save on its way: the last request, and the record as the server has it. */
  private saves = new Map<string, { last: Promise<List | null>; settled: List | null }>();

  constructor(readonly rootStore: RootStore) {
    super();
    makeObservable<this, 'show'>(this, { show: action });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
    CacheManager.getItem<Record<string, string | null>>(DATES_KEY, (dates) =>
      runInAction(() => Object.assign(this.followedListDates, dates)),
    );
  }

  /** Gives the server's record of the list, or null when it refused. Then the list stands as before. */
  followList = (list: List) => this.setFollowed(list, true);
  unfollowList = (list: List) => this.setFollowed(list, false);

  /** Shows the item in the list at once; it goes again when the server refuses it. */
  addItemToList(item: Item, list: List, done?: Done<Item>) {
    const held = this.listsMap[list._id];
    this.rootStore.itemStore.addItemToList(item, list, answerAfter(held && moveItem(held, item, true), done));
  }

  removeItemFromList(item: Item, list: List, done?: Done<Item>) {
    const held = this.listsMap[list._id];
    // What a search found has another id than the record in the list.
    const entry = (held ?? list).items?.find((other) => identity.isSameItem(other, item)) ?? item;
    this.rootStore.itemStore.removeItemFromList(entry, list, answerAfter(held && moveItem(held, item, false), done));
  }

  override reset() {
    super.reset();
    this.saves.clear();
  }

  /** A quick save and unsave reach the server in that order; what it knows in the end is what stays. */
  private async setFollowed(list: List, followed: boolean): Promise<List | null> {
    const { _id } = list;
    const sameSession = session.watch();
    const save = this.saves.get(_id) ?? { last: Promise.resolve(null), settled: this.listsMap[_id] ?? null };
    this.show(list, followed);

    const ask = followed ? ListService.followPromise : ListService.unfollowPromise;
    const mine = save.last
      .then(() => (sameSession() ? ask(_id) : null))
      .then(
        (reply) => reply ?? null,
        () => null,
      );
    this.saves.set(_id, Object.assign(save, { last: mine }));

    const reply = await mine;
    if (!sameSession()) return null;
    if (reply) {
      const { followers, updatedAt } = reply;
      save.settled = followed ? { ...list, ...(followers && { followers }), updatedAt } : null;
      runInAction(() => void (this.followedListDates[_id] = followed ? new Date().toISOString() : null));
      CacheManager.setItem(DATES_KEY, { ...this.followedListDates });
    }
    if (save.last === mine) {
      this.saves.delete(_id);
      this.show(save.settled ?? list, !!save.settled);
    }
    return reply;
  }

  private show(list: List, isHeld: boolean) {
    if (isHeld) this._hold(list);
    else this._removeList(list);
  }
}
