import { action, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { searchEvents } from '@/analytics/events/search';
import { ActiveFindService } from '@/api/ActiveFindService';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import type { AutocompleteResult } from '@/core/events';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { identity } from '@/core/items/identity';
import { newestOnly } from '@/core/newestOnly';
import { PagedFeed } from '@/core/PagedFeed';
import { searchable } from '@/core/text/matchText';
import type { Item } from '@/core/types';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { CacheManager } from '@/session/cache/CacheManager';
import { present } from '../core/CatalogueSearch';
import { ExploreTabsConfig } from '../ExploreTabsConfig';

type Kind = 'genre' | 'streamingService' | 'screenplayCategory';

export interface SearchFilter {
  id: string;
  title: string;
  /** What the service calls it. */
  values: readonly string[];
}

export interface FilterGroup {
  id: Kind;
  title: string;
  filters: readonly SearchFilter[];
  disabled?: boolean;
  /** Only one of them at a time. */
  areFiltersMutallyExclusive?: boolean;
}

type Selection = readonly (SearchFilter & { group: Kind })[];

/** Where the words of a search come from. */
interface Source {
  /** The app proposed them. */
  isVeskSuggestion?: boolean;
  /** They are a title of the catalogue, in these categories. */
  isAutocomplete?: boolean;
  autocompleteCategories?: readonly string[];
}

const REGULAR = [
  { id: 'Screenplay', title: 'TV & Movies' },
  { id: 'Books', title: 'Books' },
  { id: 'Podcasts', title: 'Podcasts' },
];
const isRegular = (category: string) => REGULAR.some(({ id }) => id === category);
const of = (selection: Selection, kind: Kind) => selection.filter(({ group }) => group === kind);
const valuesOf = (filters: Selection) => filters.flatMap(({ values }) => values);
const keysOf = (selection: Selection) =>
  selection
    .map(({ group, id }) => `${group} ${id}`)
    .sort()
    .join();

/** What one search page holds: the words, the category, the filters, and what fits them. */
export class LocalSearchStore {
  /** What stands in the box. It is searched for when the user says so. */
  text = '';
  searchQuery = '';
  activeCategory = 'Global';
  /** Whose filters the sheet shows. */
  pendingCategory = 'Screenplay';
  /** Chosen in the sheet, and not yet applied. */
  pendingFilters: Selection = [];
  activeFilters: Selection = [];
  /** Wishes that go on from what was searched for. */
  veskSuggestions: readonly string[] = [];
  loadingVeskSuggestions = false;
  private readonly defaults = observable.map<string, readonly string[]>({}, { deep: false });
  /** Titles that were offered while the user typed. */
  private offered: readonly AutocompleteResult[] = [];
  private source: Source = {};
  private lastRegular = 'Screenplay';
  private readonly newest = newestOnly();

  readonly results = new PagedFeed<Item>({
    keyOf: identity.getItemKey,
    load: (_cursor, done) => {
      const about = this.tracked;
      ActiveFindService.intentfulSearch(this.searchQuery, this.asked, this.source.isAutocomplete).then(
        (found) => {
          const items = present(found);
          searchEvents.resolvedSearch({ ...about, items });
          done(null, { rows: items });
        },
        () => done({}),
      );
    },
  });

  constructor(private readonly origin?: string) {
    makeObservable<this, 'search'>(this, {
      text: observable,
      searchQuery: observable,
      activeCategory: observable,
      pendingCategory: observable,
      pendingFilters: observableRef,
      activeFilters: observableRef,
      veskSuggestions: observableRef,
      loadingVeskSuggestions: observable,
      filterGroups: computed,
      setText: action,
      search: action,
      clearSearch: action,
      setActiveCategory: action,
      setPendingCategory: action,
      onFilterSelect: action,
      clearPendingFilters: action,
      resetPendingFilters: action,
      applyPendingFilters: action,
    });
    this.fetchDefaultSuggestionsForCategoryIfNeeded('Global');
    void this.recallCategory();
  }

  get isGlobalSearch() {
    return this.activeCategory === 'Global';
  }
  get isRegularCategory() {
    return isRegular(this.activeCategory);
  }
  readonly regularCategoryFilters = REGULAR;
  readonly categoryFilters = [{ id: 'Global', title: 'Top' }, ...REGULAR, { id: 'Tags', title: 'Tags' }];

  /** Openers name a category as the service or as the page calls it. */
  idOf(category = '') {
    const wanted = isScreenplayCategory(category) ? 'Screenplay' : category;
    return REGULAR.find(({ id, title }) => [id, title].includes(wanted))?.id ?? 'Global';
  }

  get defaultVeskSuggestions() {
    return this.defaults.get(this.activeCategory) ?? [];
  }
  get hasSearched() {
    return !!this.searchQuery || this.activeFilters.length > 0;
  }
  get hasPendingFiltersToApply() {
    return keysOf(this.pendingFilters) !== keysOf(this.activeFilters);
  }
  get isInTheatersActive() {
    return this.isFilterPending('inTheaters', 'screenplayCategory');
  }

  /** "Results for dune, Science Fiction" */
  get resultsMessage() {
    const titles = this.activeFilters.map(({ title }) => title);
    return `Results for ${[this.searchQuery, ...titles].filter(Boolean).join(', ')}`;
  }

  /** The services that the user filters by, for the label on each title. */
  get activeStreamingFilters() {
    if (this.isInTheaters) return [];
    return of(this.activeFilters, 'streamingService').flatMap(
      ({ id }) => StreamingServiceHelper.getConfigForService(id) ?? [],
    );
  }

  get filterGroups(): FilterGroup[] {
    const tab = ExploreTabsConfig.find(({ categories }) => categories.includes(this.pendingCategory));
    if (!tab) return [];
    const { subcategories, streamingServices = [], toggles = [] } = tab;
    const groups: FilterGroup[] = [
      {
        id: 'genre',
        title: 'Genres',
        filters: subcategories.map(({ title, subcategoryKeys }) => ({ id: title, title, values: subcategoryKeys })),
      },
      {
        id: 'streamingService',
        title: 'Streaming Services',
        filters: streamingServices.flatMap(({ watchAvailabilityKey: id, title, aliases = [] }) =>
          id && title ? { id, title, values: [id, ...aliases] } : [],
        ),
        disabled: this.isInTheatersActive,
      },
      {
        id: 'screenplayCategory',
        title: 'Type',
        filters: toggles.map(({ key, title }) => ({ id: key, title, values: [key] })),
        areFiltersMutallyExclusive: true,
      },
    ];
    return groups.filter(({ filters }) => filters.length);
  }

  isFilterPending = (filterId: string, groupId: Kind) =>
    this.pendingFilters.some(({ id, group }) => id === filterId && group === groupId);

  setText(text: string) {
    this.text = text;
  }

  setAutocompleteSuggestions = (offered: readonly AutocompleteResult[] = []) => void (this.offered = offered);

  /** Words that are a title of the catalogue, in any letter case, look for that title. */
  search(query: string, source: Source = this.sourceOf(query)) {
    this.text = query;
    this.fetchSearchSuggestions(query);
    this.searchQuery = query;
    this.source = source;
    this.results.reset();
    if (!this.hasSearched) return;
    if (this.isRegularCategory) {
      this.lastRegular = this.activeCategory;
      CacheManager.setItem(STORAGE_KEYS.LAST_SEARCH_CATEGORY, this.activeCategory);
    }
    searchEvents.executedSearch(this.tracked);
    this.results.refresh();
  }

  /** Takes the words away; the filters stay. */
  clearSearch() {
    this.search('');
  }

  /** What stands in the box is looked for there, whether or not it was searched for before. */
  setActiveCategory(category: string) {
    if (category === this.activeCategory) return;
    this.activeCategory = category;
    this.pendingCategory = category === 'Global' ? this.lastRegular : category;
    this.activeFilters = [];
    this.pendingFilters = [];
    this.offered = [];
    this.fetchDefaultSuggestionsForCategoryIfNeeded(category);
    this.search(this.text, {});
  }

  setPendingCategory(category: string) {
    this.pendingCategory = category;
    this.pendingFilters = [];
  }

  onFilterSelect(filter: SearchFilter, { id: group, areFiltersMutallyExclusive }: FilterGroup) {
    const isOff = !this.isFilterPending(filter.id, group);
    const others = this.pendingFilters.filter(
      (other) => other.group !== group || (!areFiltersMutallyExclusive && other.id !== filter.id),
    );
    this.pendingFilters = isOff ? [...others, { ...filter, group }] : others;
  }

  clearPendingFilters() {
    this.pendingFilters = [];
  }

  /** Forgets what was chosen and not applied. */
  resetPendingFilters() {
    this.pendingFilters = this.activeFilters;
  }

  applyPendingFilters() {
    this.activeCategory = this.pendingCategory;
    this.activeFilters = this.pendingFilters;
    this.fetchDefaultSuggestionsForCategoryIfNeeded(this.activeCategory);
    this.search(this.text);
  }

  /** Lets nothing that is still due change a page that has closed. */
  stop() {
    this.newest.drop();
    this.results.stop();
  }

  private get isInTheaters() {
    return this.activeFilters.some(({ id }) => id === 'inTheaters');
  }

  private sourceOf(query: string): Source {
    const wanted = searchable(query);
    const equal = this.offered.filter(({ title }) => searchable(title) === wanted);
    // A film and the book that it was made from have one name.
    const categories = new Set(equal.flatMap((one) => one.categories ?? []));
    return equal.length ? { isAutocomplete: true, autocompleteCategories: Array.from(categories) } : {};
  }

  private get categories(): readonly string[] {
    const { autocompleteCategories: ofTitle = [] } = this.source;
    if (this.isGlobalSearch) return ofTitle;
    const types = valuesOf(of(this.activeFilters, 'screenplayCategory'));
    const ofPage = this.activeCategory === 'Screenplay' ? ['Movies', 'Shows'] : [this.activeCategory];
    const chosen = types.length && !this.isInTheaters ? types : ofPage;
    // The title may have been offered before another category or type was chosen in the filter sheet.
    const both = chosen.filter((category) => ofTitle.includes(category));
    return both.length ? both : chosen;
  }

  /** The filters as the service takes them. */
  private get asked() {
    const lists = {
      categories: this.categories,
      genres: valuesOf(of(this.activeFilters, 'genre')),
      streamingServices: this.isInTheaters ? [] : valuesOf(of(this.activeFilters, 'streamingService')),
    };
    return {
      ...Object.fromEntries(Object.entries(lists).filter(([, { length }]) => length)),
      ...(this.isInTheaters && { inTheaters: true }),
    };
  }

  private get tracked() {
    const titles = (kind: Kind) => of(this.activeFilters, kind).map(({ title }) => title);
    return {
      categoryData: this.activeCategory,
      query: this.searchQuery,
      origin: this.origin,
      subcategories: titles('genre'),
      streamingServices: titles('streamingService'),
      toggles: titles('screenplayCategory'),
      korvantaSuggested: !!this.source.isVeskSuggestion,
      isAutocomplete: !!this.source.isAutocomplete,
    };
  }

  private fetchSearchSuggestions(query: string) {
    const isHeld = query === this.searchQuery && this.veskSuggestions.length > 0;
    if (isHeld) return;
    const keep = this.newest((found: readonly string[]) =>
      runInAction(() => {
        this.veskSuggestions = found;
        this.loadingVeskSuggestions = false;
      }),
    );
    this.veskSuggestions = [];
    this.loadingVeskSuggestions = !!query;
    // The page does without them.
    if (query) ActiveFindService.getSearchSuggestions(query).then(keep, keep);
  }

  private fetchDefaultSuggestionsForCategoryIfNeeded(category: string) {
    if (this.defaults.has(category)) return;
    const keep = (found: readonly string[]) => {
      if (found.length) runInAction(() => this.defaults.set(category, found));
    };
    ActiveFindService.getSearchSuggestionsForCategory(category).then(keep, keep);
  }

  /** Filters of a search over everything begin with the category that was searched last. */
  private async recallCategory() {
    const kept = await CacheManager.getItemWithPromise<string>(STORAGE_KEYS.LAST_SEARCH_CATEGORY).catch(() => null);
    if (!kept || !isRegular(kept)) return;
    runInAction(() => {
      this.lastRegular = kept;
      if (this.isGlobalSearch && !this.pendingFilters.length) this.pendingCategory = kept;
    });
  }
}
