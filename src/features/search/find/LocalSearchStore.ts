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
import { nonBlank } from '../core/buildRequest';
import { withoutGaps } from '../core/CatalogSearch';
import { ExploreTabsConfig } from '../ExploreTabsConfig';

type Kind = 'genre' | 'streamingService' | 'screenplayCategory';

interface SearchFilter {
  id: string;
  title: string;
  /** Values to send to the server. */
  values: readonly string[];
}

export interface FilterGroup {
  id: Kind;
  title: string;
  filters: readonly SearchFilter[];
  disabled?: boolean;
  areFiltersMutallyExclusive?: boolean;
}

type Selection = readonly (SearchFilter & { group: Kind })[];

interface Source {
  /** Whether the app suggested the text as a prompt. */
  isVeskSuggestion?: boolean;
  /** Whether the text is the title of an item. The item's categories are in `autocompleteCategories`. */
  isAutocomplete?: boolean;
  autocompleteCategories?: readonly string[];
}

const REGULAR = [
  { id: 'Screenplay', title: 'TV & Movies' },
  { id: 'Books', title: 'Books' },
  { id: 'Podcasts', title: 'Podcasts' },
];
const isRegular = (category: string) => REGULAR.some(({ id }) => id === category);
const filtersOfKind = (selection: Selection, kind: Kind) => selection.filter(({ group }) => group === kind);
const valuesOf = (filters: Selection) => filters.flatMap(({ values }) => values);
const keysOf = (selection: Selection) =>
  selection
    .map(({ group, id }) => `${group} ${id}`)
    .sort()
    .join();

export class LocalSearchStore {
  /** Text in the search box. The text of the latest search is in `searchQuery`. */
  text = '';
  searchQuery = '';
  activeCategory = 'Global';
  /** Category whose filters the filter sheet displays. */
  pendingCategory = 'Screenplay';
  /** Filters selected in the filter sheet, which may not have been applied yet. */
  pendingFilters: Selection = [];
  activeFilters: Selection = [];
  /** Suggested prompts that continue the current search. */
  veskSuggestions: readonly string[] = [];
  loadingVeskSuggestions = false;
  /** Category of `veskSuggestions`. Undefined if they are for all categories. */
  private suggestedIn?: string;
  private readonly defaults = observable.map<string, readonly string[]>({}, { deep: false });
  /** Titles from the latest type-ahead response. */
  private suggestedTitles: readonly AutocompleteResult[] = [];
  private source: Source = {};
  private lastRegular = 'Screenplay';
  private readonly newest = newestOnly();

  readonly results = new PagedFeed<Item>({
    keyOf: identity.getItemKey,
    load: (_cursor, done) => {
      const about = this.trackingProps;
      ActiveFindService.intentfulSearch(this.searchQuery, this.requestFilters, this.source.isAutocomplete).then(
        (found) => {
          const items = withoutGaps(found);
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
    void this.restoreLastCategory();
  }

  get isGlobalSearch() {
    return this.activeCategory === 'Global';
  }
  get isRegularCategory() {
    return isRegular(this.activeCategory);
  }
  readonly regularCategoryFilters = REGULAR;
  readonly categoryFilters = [{ id: 'Global', title: 'Top' }, ...REGULAR, { id: 'Tags', title: 'Tags' }];

  /** Returns the id of a category, given its server name or its displayed title. Returns "Global" for unknown names. */
  categoryIdOf(category = '') {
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

  /** For example "Results for dune, Science Fiction". */
  get resultsMessage() {
    const titles = this.effectiveFilters.map(({ title }) => title);
    return `Results for ${[this.searchQuery, ...titles].filter(Boolean).join(', ')}`;
  }

  /** The streaming services selected as filters. A title that is on several services is labeled with one of these. */
  get activeStreamingFilters() {
    return filtersOfKind(this.effectiveFilters, 'streamingService').flatMap(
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

  setAutocompleteSuggestions = (offered: readonly AutocompleteResult[] = []) => void (this.suggestedTitles = offered);

  /** Searches for the text, or for a suggested title if the text matches one. */
  search(typed: string, source: Source = this.sourceOf(typed)) {
    const query = nonBlank(typed);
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
    searchEvents.executedSearch(this.trackingProps);
    this.results.refresh();
  }

  /** Clears the text but keeps the filters. */
  clearSearch() {
    this.search('');
  }

  /** Changes the category, removes the filters and searches for the text in the search box. */
  setActiveCategory(category: string) {
    if (category === this.activeCategory) return;
    this.activeCategory = category;
    this.pendingCategory = category === 'Global' ? this.lastRegular : category;
    this.activeFilters = [];
    this.pendingFilters = [];
    this.suggestedTitles = [];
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

  resetPendingFilters() {
    this.pendingFilters = this.activeFilters;
  }

  applyPendingFilters() {
    this.activeCategory = this.pendingCategory;
    this.activeFilters = this.pendingFilters;
    this.fetchDefaultSuggestionsForCategoryIfNeeded(this.activeCategory);
    this.search(this.text);
  }

  /** Ignores pending responses. Call it when the page closes. */
  stop() {
    this.newest.drop();
    this.results.stop();
  }

  private get isInTheaters() {
    return this.activeFilters.some(({ id }) => id === 'inTheaters');
  }

  /** The active filters that affect the results. Streaming services don't apply to movies in theaters. */
  private get effectiveFilters() {
    return this.isInTheaters
      ? this.activeFilters.filter(({ group }) => group !== 'streamingService')
      : this.activeFilters;
  }

  private sourceOf(query: string): Source {
    const wanted = searchable(query);
    const equal = this.suggestedTitles.filter(({ title }) => searchable(title) === wanted);
    // A movie and the book it is based on may have the same title.
    const categories = new Set(equal.flatMap((one) => one.categories ?? []));
    return equal.length ? { isAutocomplete: true, autocompleteCategories: Array.from(categories) } : {};
  }

  private get categories(): readonly string[] {
    const { autocompleteCategories: ofTitle = [] } = this.source;
    if (this.isGlobalSearch) return ofTitle;
    const types = valuesOf(filtersOfKind(this.activeFilters, 'screenplayCategory'));
    const ofPage = this.activeCategory === 'Screenplay' ? ['Movies', 'Shows'] : [this.activeCategory];
    const chosen = types.length && !this.isInTheaters ? types : ofPage;
    // Search only those selected categories that the suggested title belongs to. If the user has changed the category
    // or type since the title was suggested, there may be none. In that case, search all selected ones.
    const both = chosen.filter((category) => ofTitle.includes(category));
    return both.length ? both : chosen;
  }

  private get requestFilters() {
    const lists = {
      categories: this.categories,
      genres: valuesOf(filtersOfKind(this.activeFilters, 'genre')),
      streamingServices: valuesOf(filtersOfKind(this.effectiveFilters, 'streamingService')),
    };
    return {
      ...Object.fromEntries(Object.entries(lists).filter(([, { length }]) => length)),
      ...(this.isInTheaters && { inTheaters: true }),
    };
  }

  private get trackingProps() {
    const titles = (kind: Kind) => filtersOfKind(this.activeFilters, kind).map(({ title }) => title);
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
    const category = this.isGlobalSearch ? undefined : this.activeCategory;
    const isSame = query === this.searchQuery && category === this.suggestedIn;
    if (isSame && this.veskSuggestions.length > 0) return;
    this.suggestedIn = category;
    const keep = this.newest((found: readonly string[]) =>
      runInAction(() => {
        this.veskSuggestions = found;
        this.loadingVeskSuggestions = false;
      }),
    );
    this.veskSuggestions = [];
    this.loadingVeskSuggestions = !!query;
    // The suggestions are optional, so if the request fails, show none.
    if (query) ActiveFindService.getSearchSuggestions(query, category).then(keep, keep);
  }

  private fetchDefaultSuggestionsForCategoryIfNeeded(category: string) {
    if (this.defaults.has(category)) return;
    const keep = (found: readonly string[]) => {
      if (found.length) runInAction(() => this.defaults.set(category, found));
    };
    ActiveFindService.getSearchSuggestionsForCategory(category).then(keep, keep);
  }

  /** Preselects the last searched category in the filter sheet of a global search. */
  private async restoreLastCategory() {
    const kept = await CacheManager.getItemWithPromise<string>(STORAGE_KEYS.LAST_SEARCH_CATEGORY).catch(() => null);
    if (!kept || !isRegular(kept)) return;
    runInAction(() => {
      this.lastRegular = kept;
      if (this.isGlobalSearch && !this.pendingFilters.length) this.pendingCategory = kept;
    });
  }
}
