import { action, computed, makeObservable, observable, observableShallow, runInAction, when } from 'mobx';
import { listEvents } from '@/analytics/events/lists';
import { ListService } from '@/api/ListService';
import { SparkService } from '@/api/SparkService';
import { CategoryHelper } from '@/core/CategoryHelper';
import { EVENTS } from '@/core/constants/appEvents';
import { CACHE } from '@/core/constants/storageKeys';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { withMember } from '@/core/members';
import { messageOf, NO_REASON } from '@/core/messageOf';
import { nameOf } from '@/core/nameOf';
import type { Feed } from '@/core/PagedFeed';
import { recordOf } from '@/core/refs';
import { sentence } from '@/core/text/sentence';
import type { Ask, Done, Failure, Item, List, Spark } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { overlays } from '@/nav/overlays';
import { KVItem } from '@/records/items/KVItem';
import { itemRecords } from '@/records/items/records';
import { traits } from '@/records/lists/traits';
import { lists as records } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { stored } from '@/session/cache/stored';
import { pendingWrites } from '@/session/pendingWrites';
import { session } from '@/session/session';
import { ListMarks } from './ListMarks';
import { ListPages } from './ListPages';

type Category = string | readonly string[] | null | undefined;

/** Ids of a list that the server proposed, and of the list that the user created from it. */
interface ClaimedSpark {
  sparkId: string;
  listId: string;
}

/** The date when the user saved each list, by list id. Null if the user has unsaved the list since. */
type SaveDates = Record<string, string | null>;

const DATES_KEY = 'followedListsDates';
const MAX_CACHE_AGE_MS = 86_400_000;
const NO_LISTS: readonly List[] = [];

/** Returns the key of a category. Movies and shows share one. */
const keyOf = (category: Category) => CategoryHelper.format(category) ?? '';

function grouped(lists: List[], groupOf: (list: List) => string | undefined): ReadonlyMap<string, List[]> {
  const groups = new Map<string, List[]>();
  for (const list of lists) {
    const key = groupOf(list) ?? '';
    groups.set(key, [...(groups.get(key) ?? []), list]);
  }
  return groups;
}

/**
 * The lists that the user created or saved. They are shared records, so a change appears wherever a list is displayed.
 */
export class ListStore {
  followedListDates: SaveDates = {};
  creatingList = false;
  sparks: ClaimedSpark[] = [];
  private readonly marks = new ListMarks();
  private readonly pages = new ListPages();
  /** Edits that failed, by list id. Kept until the user opens the form again or a later change succeeds. */
  private readonly rejectedEdits = new Map<string, Partial<List>>();
  /** False after a sign-out, so that values that are still being loaded from the device are ignored. */
  private mayLoadStored = true;

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, {
      lists: computed,
      listsMap: computed,
      newestFirst: computed,
      listsByCategory: computed,
      listsByCategoryAndState: computed,
      followedListDates: observable,
      creatingList: observable,
      sparks: observableShallow,
      noteCreated: action,
      reset: action,
    });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
    void this.loadStored();
  }

  get lists(): List[] {
    return records.all.filter(traits.isHeld);
  }

  get listsMap(): Readonly<Record<string, List>> {
    return Object.fromEntries(this.lists.map((list) => [list._id, list]));
  }

  get newestFirst(): List[] {
    return traits.sortListsByRecency([...this.lists], this.followedListDates);
  }

  get listsByCategory() {
    return grouped(this.newestFirst, traits.getCategoryKey);
  }

  get listsByCategoryAndState() {
    return grouped(this.newestFirst, traits.getCategoryAndStateKey);
  }

  /**
   * Returns the lists in a category, newest first: the user's own by their last update, others by when the user saved
   * them.
   */
  getListsForCategory = (category: Category) => this.listsByCategory.get(keyOf(category)) ?? NO_LISTS;
  getCreatedListsForCategory = (category: Category) => this.ofState(category, 'created');
  getSavedListsForCategory = (category: Category) => this.ofState(category, 'saved');

  /**
   * Returns whether the user has saved the list, which normally means that `followers` contains them. But if the list
   * has no record, `list` may come from a cache that is up to a day old. So the list also counts as saved if the user
   * saved it on this device in the last day, or at any time if `followers` is missing.
   */
  isSaved = (list?: List | null): boolean => {
    if (!list) return false;
    const date = records.get(list._id) ? null : this.followedListDates[list._id];
    const isCacheOlder = !!date && (!list.followers || Date.now() - Date.parse(date) < MAX_CACHE_AGE_MS);
    return isCacheOlder || traits.isSaved(records.of(list));
  };

  get listItemCountMap(): Readonly<Record<string, number | undefined>> {
    return Object.fromEntries(records.all.map(({ _id, itemsCount }) => [_id, itemsCount]));
  }

  updateItemCount(list?: List | null) {
    if (list?._id) records.upsert({ _id: list._id, itemsCount: list.items?.length ?? 0 });
  }

  isListsLoadedForCategory(category: Category) {
    const { rows, ended } = this.pages.of(keyOf(category));
    return ended || rows.length > 0;
  }
  canLoadMoreListsForCategory = (category: Category) => !this.pages.of(keyOf(category)).ended;

  initializeListsForCategoryIfNeeded(category: Category) {
    if (!this.isListsLoadedForCategory(category)) void this.fetchMoreListsForCategory(category);
  }

  /** Loads the next page, or retries it after an error. Always resolves; `feedOf` returns the error. */
  fetchMoreListsForCategory(category: Category) {
    const pages = this.pages.of(keyOf(category));
    if (pages.error) pages.retry();
    else pages.more();
    return when(() => !pages.busy);
  }

  /** Call when lists may have changed on another device. */
  refetchLoadedLists = () => this.pages.refresh();

  storeLists = () => this.pages.store();

  refetchListsForCategory(category: Category) {
    const pages = this.pages.of(keyOf(category));
    pages.refresh();
    return when(() => !pages.busy);
  }

  /** Returns a category's lists as a feed for `PagedList`, with loading and error state. Call it in an `observer`. */
  feedOf(category: Category): Feed<List> {
    const { state, keyOf: idOf, refresh, more, retry } = this.pages.of(keyOf(category));
    return { ...state, rows: this.getListsForCategory(category), keyOf: idOf, refresh, more, retry };
  }

  getListItems = ({ items = [] }: { items?: Item[] }) => items.map((item) => new KVItem(item));

  /** Creates a list and returns it, or null after a failure. `onError` receives the error. */
  async createListWithItems(
    list: Partial<List>,
    items: Item[],
    onError?: (error?: Failure | null) => void,
  ): Promise<List | null> {
    runInAction(() => void (this.creatingList = true));
    let refusal: Failure | undefined;
    const created = await ListService.createListWithItemsPromise(list, this.getListItems({ items })).catch(
      (error: Failure) => void (refusal = error),
    );
    runInAction(() => void (this.creatingList = false));
    if (!created) onError?.(refusal);
    if (!created) return null;
    records.upsert({ ...created, owner: created.owner ?? session.userId });
    itemRecords.noteInList(items, created._id);
    return created;
  }

  createListFromAsk = (list: Partial<List>, { suggestions = [] }: Ask) =>
    this.createListWithItems(
      list,
      suggestions.flatMap((one) => recordOf(one)?.itemInfo ?? []),
    );

  /** Applies an edit optimistically and returns the changed list. Doesn't wait for the server. */
  updateList = async (list: List, fields: Partial<List>): Promise<List> => {
    this.write(list, fields, fields, 'changed');
    return records.of(list);
  };

  /** Returns the list with any rejected edit applied, so that the form can show the user's changes again. */
  withRejectedEdit = (list: List): List => ({ ...list, ...this.rejectedEdits.get(list._id) });

  discardRejectedEdit = (list: List) => void this.rejectedEdits.delete(list._id);

  deleteList = async (list: List) => {
    const archived = true;
    // Omit the items and comments, because a long list would be too large to send.
    this.write(list, { archived }, { ...records.of(list), items: undefined, comments: undefined, archived }, 'deleted');
    void CacheManager.clearPostCache();
  };

  /** Saves a list. Returns the server's record, or null after a failure, which rolls back the change. */
  followList = (list: List) => this.setFollowed(list, true);
  unfollowList = (list: List) => this.setFollowed(list, false);

  /** Like `followList` and `unfollowList`, but also shows an alert after a failure and reports saves to analytics. */
  toggleSave(list: List, saved: boolean, origin: string) {
    if (saved) listEvents.followedList({ list, origin });
    return this.setFollowed(list, saved, (error) => {
      const failed = `There was an error ${saved ? 'saving' : 'removing'} ${nameOf(list, 'this list')}`;
      overlays.simpleAlert('Oops!', messageOf(error, `${sentence(failed)} Please try again.`));
    });
  }

  addItemToList(item: Item, list: List, done?: Done<Item>) {
    this.rootStore.itemStore.addItemToList(item, list, done);
  }

  removeItemFromList(item: Item, list: List, done?: Done<Item>) {
    this.rootStore.itemStore.removeItemFromList(item, list, done);
  }

  // Lists that the server proposes ("sparks").

  /** Marks a proposed list as accepted, so that the server stops proposing it. */
  updateSparks(sparkId: string, listId: string) {
    SparkService.realizeSpark({ _id: sparkId }, () => EventEmitterManager.emit(null, EVENTS.CHECK_USER_SPARKS));
    this.noteCreated(sparkId, listId);
  }

  /** Remembers which list the user has created from a proposal, because they may rename it. */
  noteCreated(sparkId: string, listId: string) {
    const claimed = { sparkId, listId };
    this.sparks.push(claimed);
    CacheManager.editItem<ClaimedSpark[]>(CACHE.USER_SPARKS, (known) => [
      ...(Array.isArray(known) ? known : []),
      claimed,
    ]);
  }

  /** Lets the user accept a proposed list again after deleting the list that was created from it. */
  private releaseSpark(deletedId: string) {
    const isKept = ({ listId }: ClaimedSpark) => listId !== deletedId;
    if (this.sparks.every(isKept)) return;
    runInAction(() => void (this.sparks = this.sparks.filter(isKept)));
    CacheManager.editItem<ClaimedSpark[]>(CACHE.USER_SPARKS, (known) => (known ?? []).filter(isKept));
  }

  /** Creates a private list from a proposed one. */
  async saveSpark({ _id, categories, title, description = '', items = [] }: Spark) {
    const list = {
      categories,
      title,
      description: description.replaceAll('**', ''),
      isPrivate: true,
      autoRecommendItems: false,
      mentions: [],
    };
    const created = await this.createListWithItems({ ...list, owner: session.userId }, items);
    if (created) this.updateSparks(_id, created._id);
  }

  /** Labels a list as new in My Stuff and reloads its category. */
  markPipTodayList(list?: List | null) {
    if (!list) return;
    this.marks.markToday(list);
    void this.refetchListsForCategory(list.categories);
  }

  /** Loads the lists that a book import has created. */
  markImportedLists = () => this.refetchListsForCategory('Books');

  get seenListsFromImport() {
    return this.marks.seenListsFromImport;
  }
  get seenListsFromToday() {
    return this.marks.seenListsFromToday;
  }
  get pipListsFromToday() {
    return this.marks.pipListsFromToday;
  }
  canShowImportPipForList = this.marks.canShowImportPipForList;
  clearImportPipForList = this.marks.clearImportPipForList;
  shouldShowImportPipForToday = this.marks.shouldShowImportPipForToday;
  canShowImportPipForToday = this.marks.canShowImportPipForToday;
  clearImportPipForToday = this.marks.clearImportPipForToday;

  reset() {
    records.reset();
    this.marks.reset();
    this.mayLoadStored = false;
    this.creatingList = false;
    this.sparks = [];
    this.followedListDates = {};
    this.pages.reset();
    this.rejectedEdits.clear();
  }

  private ofState = (category: Category, state: 'created' | 'saved') =>
    this.listsByCategoryAndState.get(`${keyOf(category)}_${state}`) ?? NO_LISTS;

  private setFollowed(list: List, followed: boolean, onError?: (error: Failure) => void) {
    const { _id } = list;
    const before = this.followedListDates[_id];
    // Clear the date before the request: if the response is lost, an old date would make the list look saved.
    if (!followed) this.storeSaveDate(_id, null);
    const ask = followed ? ListService.follow : ListService.unfollow;
    return new Promise<List | null>((resolve) => {
      records.change<List>(
        list,
        {
          show: ({ followers }) => ({ followers: withMember(followers, session.user, followed) }),
          send: (done) => ask(_id, (error, reply) => done(error ?? (reply ? null : NO_REASON), reply)),
          callerShowsError: true,
        },
        (error, reply) => {
          if (!error && followed) this.storeSaveDate(_id, new Date().toISOString());
          if (error && !followed && before && !pendingWrites.isOutcomeUnknown(error)) this.storeSaveDate(_id, before);
          if (error) onError?.(error);
          resolve((!error && reply) || null);
        },
      );
    });
  }

  private storeSaveDate(listId: string, date: string | null) {
    runInAction(() => void (this.followedListDates[listId] = date));
    CacheManager.editItem<SaveDates>(DATES_KEY, (dates) => ({ ...dates, [listId]: date }));
  }

  /** Applies and sends an edit or deletion. If it fails, an alert offers to retry it. */
  private write(list: List, show: Partial<List>, fields: Partial<List>, what: string) {
    const send = (done: Done<List>) => ListService.updateList(list._id, fields, done);
    records.change<List>(list, { show, send, callerShowsError: true }, (error) => {
      if (!error && show.archived) {
        this.releaseSpark(list._id);
        EventEmitterManager.emit(null, 'Lists.deleted', list._id);
      }
      if (!error) return this.discardRejectedEdit(list);
      if (!show.archived) this.rejectedEdits.set(list._id, show);
      const standard = `${nameOf(list, 'This list')} could not be ${what}. Please try again.`;
      KVLogger.errorAlert('Oops!', messageOf(error, standard), () => this.write(list, show, fields, what));
    });
  }

  private async loadStored() {
    const [dates, sparks] = await Promise.all([
      stored.record<SaveDates>(DATES_KEY),
      CacheManager.getItemWithPromise<ClaimedSpark[]>(CACHE.USER_SPARKS),
    ]);
    runInAction(() => {
      if (!this.mayLoadStored) return;
      this.followedListDates = { ...dates, ...this.followedListDates };
      if (Array.isArray(sparks)) this.sparks = [...sparks.filter((one) => !!one), ...this.sparks];
    });
  }
}
