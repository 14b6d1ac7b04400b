import { action, makeObservable, observable, runInAction } from 'mobx';
import { UserService } from '@/api/UserService';
import { CategoryHelper } from '@/core/CategoryHelper';
import type { List } from '@/core/types';
import { HeldLists } from '@/records/lists/HeldLists';
import { traits } from '@/records/lists/traits';

type Category = string | string[] | null | undefined;
type Flags = Record<string, boolean>;

/** Films and shows are one shelf. */
const keyOf = (category: Category) => CategoryHelper.format(category) ?? '';

/** Loads the user's lists, category by category and page by page. */
export class PagedLists extends HeldLists {
  listsLoadedByCategory: Flags = {};
  listsEndReachedByCategory: Flags = {};
  /** When the user saved each list. */
  followedListDates: Record<string, string | null> = {};
  private running = new Set<string>();
  private before = new Map<string, string>();

  constructor() {
    super();
    makeObservable(this, {
      listsLoadedByCategory: observable,
      listsEndReachedByCategory: observable,
      followedListDates: observable,
      reset: action,
    });
  }

  isListsLoadedForCategory = (category: Category) => !!this.listsLoadedByCategory[keyOf(category)];
  canLoadMoreListsForCategory = (category: Category) => !this.listsEndReachedByCategory[keyOf(category)];

  initializeListsForCategoryIfNeeded(category: Category) {
    if (!this.isListsLoadedForCategory(category)) void this.fetchMoreListsForCategory(category);
  }

  /** Does nothing while a page is on its way, or after the last one. A page that fails is asked for again next time. */
  async fetchMoreListsForCategory(category: Category) {
    const key = keyOf(category);
    if (this.running.has(key) || this.listsEndReachedByCategory[key]) return;
    const { running } = this;
    running.add(key);
    try {
      const before = this.before.get(key) ?? new Date().toISOString();
      const reply = await UserService.fetchCurrentUserLists(key, before);
      if (running === this.running) this.take(key, (reply.lists ?? []) as List[], reply.before);
    } catch {
      // What is shown stays.
    } finally {
      running.delete(key);
    }
  }

  /** Takes in what is new about the user's lists of a category, from its first page on. */
  refetchListsForCategory(category: Category) {
    const key = keyOf(category);
    this.before.delete(key);
    runInAction(() => void (this.listsEndReachedByCategory[key] = false));
    return this.fetchMoreListsForCategory(category);
  }

  /** The newest first. */
  getListsForCategory = (category: Category) => this.sorted((list) => traits.getCategoryKey(list) === keyOf(category));
  getCreatedListsForCategory = (category: Category) => this.ofState(category, 'created');
  getSavedListsForCategory = (category: Category) => this.ofState(category, 'saved');

  reset() {
    this.listsMap = {};
    this.lists = [];
    this.listsLoadedByCategory = {};
    this.listsEndReachedByCategory = {};
    this.followedListDates = {};
    this.running = new Set();
    this.before.clear();
  }

  private take(key: string, lists: List[], before?: string) {
    runInAction(() => {
      for (const list of lists) this._hold(list);
      this.listsLoadedByCategory[key] = true;
      if (!lists.length) this.listsEndReachedByCategory[key] = true;
      else if (before) this.before.set(key, before);
    });
  }

  private ofState = (category: Category, state: 'created' | 'saved') =>
    this.sorted((list) => traits.getCategoryAndStateKey(list) === `${keyOf(category)}_${state}`);

  private sorted(test: (list: List) => boolean) {
    const dates = Object.entries(this.followedListDates).map(([id, date]) => [id, date ?? undefined]);
    return traits.sortListsByRecency(this.lists.filter(test), Object.fromEntries(dates));
  }
}
