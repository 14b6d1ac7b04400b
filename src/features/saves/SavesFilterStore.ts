import {
  action,
  compareShallow,
  computed,
  makeObservable,
  observable,
  observableRef,
  runInAction,
  untracked,
} from 'mobx';
import { CategoryHelper } from '@/core/CategoryHelper';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { order } from '@/core/items/order';
import { ItemStates } from '@/core/ItemStates';
import type { Item } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { itemRecords } from '@/records/items/records';
import { itemStates } from '@/records/items/states';
import { lists } from '@/records/tables';
import type { ItemState } from './cards/categories';
import { itemsMatching, recordsOf, type StoredCategory } from './filter/facets';
import { filterGroupsOf, type FilterGroup } from './filter/filterGroups';
import { ItemIndex } from './filter/ItemIndex';

export interface SortOption {
  title: string;
  sortByField: 'actionDate' | 'title' | 'totalRecommendations' | 'rating';
}
type SortDirection = 'asc' | 'desc';

/**
 * Selected filter values by group id, in the order in which they were selected. Groups without a selection are absent.
 */
export type Selection = ReadonlyMap<string, readonly string[]>;

const NO_SELECTION: Selection = new Map();
const NO_ITEMS: readonly Item[] = [];
const DEFAULT_SORT: SortOption = { title: 'Date updated', sortByField: 'actionDate' };
const BY_RATING: SortOption = { title: 'Your rating', sortByField: 'rating' };
const SORTS: readonly SortOption[] = [
  DEFAULT_SORT,
  { title: 'Title', sortByField: 'title' },
  { title: 'Number of ratings', sortByField: 'totalRecommendations' },
];

const isSameSelection = (one: Selection, other: Selection) =>
  one.size === other.size &&
  Array.from(one).every(([group, values]) => {
    const others = other.get(group) ?? [];
    return values.length === others.length && values.every((value) => others.includes(value));
  });

/** Filters and sorts the user's lists in My Stuff, such as "Want to Watch", and searches all of the user's items. */
export class SavesFilterStore {
  /** The list to which the filters apply. */
  private list: { category: StoredCategory; state?: ItemState } | null = null;
  /** The selection in the filter sheet, which may not have been applied yet. */
  pendingItemFilters = NO_SELECTION;
  activeItemFilters = NO_SELECTION;
  activeSort = DEFAULT_SORT;
  sortDirection: SortDirection = 'desc';
  private index: ItemIndex | null = null;
  private found = NO_ITEMS;
  /** Increases with each search, so that the results of an older one are ignored. */
  private searchCount = 0;

  constructor(readonly rootStore: RootStore) {
    makeObservable<this, 'list' | 'index' | 'found' | 'ownItems'>(this, {
      list: observableRef,
      pendingItemFilters: observableRef,
      activeItemFilters: observableRef,
      activeSort: observableRef,
      sortDirection: observable,
      index: observableRef,
      found: observableRef,
      itemFilters: computed,
      filteredItems: computed,
      activeStreamingProviders: computed({ equals: compareShallow }),
      ownItems: computed,
      searchResults: computed,
      assembleItemFiltersForCategory: action,
      onFilterSelect: action,
      applyPendingFilters: action,
      clearAllFilters: action,
      resetFilterState: action,
      confirmSortOptions: action,
      setupSearchIfNeeded: action,
      resetSearch: action,
      reset: action,
    });
    itemRecords.onSearchChange = () => this.updateDezuInstanceWithCurrentItems();
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  reset() {
    this.resetFilterState();
    this.resetSearch();
    this.index = null;
  }

  get itemFilters(): FilterGroup[] {
    return this.list ? filterGroupsOf(this.list.category, this.list.state) : [];
  }

  /** The list's items that match the applied filters. Empty while no filter is applied. */
  get filteredItems(): readonly Item[] {
    if (!this.list || !this.hasAppliedFilters) return NO_ITEMS;
    const { category, state } = this.list;
    return Array.from(this.activeItemFilters)
      .reduce((left, [group, chosen]) => itemsMatching(left, group, chosen, category), recordsOf(category, state))
      .map(({ record }) => record);
  }

  isFor = (category: string, state?: ItemState) =>
    this.list?.category === CategoryHelper.format(category) && this.list?.state === state;

  assembleItemFiltersForCategory(category: string, state?: ItemState) {
    this.list = { category: CategoryHelper.format(category) ?? category, state };
  }

  onFilterSelect(valueId: string, groupId: string) {
    const group = this.itemFilters.find(({ id }) => id === groupId);
    const chosen = this.pendingItemFilters.get(groupId) ?? [];
    const others = group?.areFiltersMutallyExclusive ? [] : chosen;
    const values = chosen.includes(valueId) ? chosen.filter((id) => id !== valueId) : [...others, valueId];
    const pending = new Map(this.pendingItemFilters);
    if (values.length) pending.set(groupId, values);
    else pending.delete(groupId);
    this.pendingItemFilters = pending;
  }

  isFilterActive = (valueId: string, groupId: string) => !!this.pendingItemFilters.get(groupId)?.includes(valueId);

  applyPendingFilters() {
    this.activeItemFilters = this.pendingItemFilters;
  }

  clearAllFilters() {
    this.activeItemFilters = NO_SELECTION;
    this.pendingItemFilters = NO_SELECTION;
    this.activeSort = DEFAULT_SORT;
    this.sortDirection = 'desc';
  }

  resetFilterState() {
    this.list = null;
    this.clearAllFilters();
  }

  get hasAppliedFilters() {
    return this.activeItemFilters.size > 0;
  }
  get numActiveFilters() {
    return Array.from(this.activeItemFilters.values()).flat().length;
  }
  get hasPendingFiltersToApply() {
    return !isSameSelection(this.pendingItemFilters, this.activeItemFilters);
  }

  /** The streaming services that are applied as filters, highest priority first. */
  get activeStreamingProviders() {
    const titles = [...(this.activeItemFilters.get('streamingService') ?? [])];
    return StreamingServiceHelper.sortProvidersByPriority(titles).flatMap(
      (title) => StreamingServiceHelper.getConfigForService(title) ?? [],
    );
  }

  /** Returns the sort options for a list. Only finished items can be sorted by rating. */
  getSortOptionsForCategory = (category: string, state?: ItemState): readonly SortOption[] =>
    ['Screenplay', 'Books', 'Podcasts'].includes(CategoryHelper.format(category) ?? '')
      ? [...SORTS, ...(state === 'doneIt' ? [BY_RATING] : [])]
      : [];

  confirmSortOptions(option: SortOption, direction: SortDirection) {
    this.activeSort = option;
    this.sortDirection = direction;
  }

  /**
   * Returns the items in the selected order, without duplicates. Items without a value, such as a rating, come last.
   * Items without a date count as the oldest.
   */
  applySortToItems(items: readonly Item[], state?: ItemState): Item[] {
    const { sortByField } = this.activeSort;
    const dateOf = state === 'doneIt' ? order.getActionDate : state ? order.getUpdateDate : order.getCreationDate;
    const valueOf = (item: Item) => {
      if (sortByField === 'actionDate') return Date.parse(dateOf(item) ?? '') || 0;
      // The user's items are loaded with `totalRatings` instead of `totalRecommendations`.
      return item[sortByField] ?? (sortByField === 'totalRecommendations' ? item.totalRatings : null);
    };
    const sign = this.sortDirection === 'asc' ? 1 : -1;
    // Untracked, so that a changed item re-renders only its own row.
    const rows = untracked(() => Array.from(new Set(items), (item) => ({ item, value: valueOf(item) ?? null })));
    return rows.sort((one, other) => compare(one.value, other.value, sign)).map(({ item }) => item);
  }

  get dezuInitialized() {
    return !!this.index;
  }

  /** Results of the latest search, without items that the user no longer has. */
  get searchResults(): readonly Item[] {
    return this.found.length ? this.found.filter((item) => this.ownItems.has(item) || isOnlyListed(item)) : NO_ITEMS;
  }

  setupSearchIfNeeded() {
    this.index ??= this.newIndex();
  }

  /** Call when the user's items have changed. Discards the search index, and the next search builds a new one. */
  updateDezuInstanceWithCurrentItems() {
    if (this.index) runInAction(() => void (this.index = this.newIndex()));
  }

  async search(text: string) {
    if (!this.index) return;
    const mine = ++this.searchCount;
    const found = text.trim() ? await this.index.find(text, () => mine === this.searchCount) : NO_ITEMS;
    if (found && mine === this.searchCount) runInAction(() => void (this.found = found));
  }

  resetSearch() {
    this.searchCount++;
    this.found = NO_ITEMS;
  }

  private get ownItems() {
    return new Set(itemRecords.items);
  }
  private newIndex = () =>
    new ItemIndex(() => [...itemRecords.items, ...Array.from(itemRecords.itemsMap.values()).filter(isOnlyListed)]);
}

/**
 * Whether the user has the item only in lists. Places and web links are saved this way, because they have no states
 * such as "Want to Watch".
 */
const isOnlyListed = (item: Item) =>
  !ItemStates.ItemStateOptions[item.categories?.[0] ?? 'Misc']?.length &&
  !!item.belongsToLists?.some((id) => !lists.get(id)?.archived) &&
  !itemStates.hasActedOnItemDirect(item);

type Value = string | number | null;

const compare = (one: Value, other: Value, sign: number) => {
  if (one === other) return 0;
  if (one === null || other === null) return one === null ? 1 : -1;
  return one < other ? -sign : sign;
};
