import { useEffect, useRef, useState } from 'react';
import { searchEvents } from '@/analytics/events/search';
import type { TrackedClub } from '@/analytics/groups/groupProps';
import { NO_REASON } from '@/core/messageOf';
import type { Done } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { SearchTab } from '../ExploreTabsConfig';
import { nonBlank, type SearchQuery, type SearchRules } from './buildRequest';
import { CatalogSearch, type FindResults } from './CatalogSearch';
import { countFilters, NO_FILTERS, toggleFilter, type Filters } from './filters';

interface Options<Row> {
  /** The initial tab. */
  tab: SearchTab;
  text?: string;
  rules: SearchRules;
  rowsOf(finds: FindResults, query: SearchQuery): Row[];
  keyOf(row: Row): string;
  /** Handles searches that need a different request, such as those for tags. Returns true if it handles the search. */
  searchElsewhere?(query: SearchQuery, done: Done<{ rows: Row[] }>): boolean;
  origin?: string;
  club?: TrackedClub;
}

const PAGE_SIZE = 60;
const DEBOUNCE_MS = 300;

const titles = (entries: readonly { title?: string }[]) => entries.flatMap(({ title }) => title ?? []);
const byTitle = (entries: readonly { title?: string }[]) =>
  Object.fromEntries(entries.map((entry) => [entry.title, entry]));

/**
 * Manages the state of a search screen (tab, text and filters), and returns the results as a feed for a `PagedList`.
 */
export function useCatalogSearch<Row>({ rules, rowsOf, keyOf, searchElsewhere, origin, club, ...start }: Options<Row>) {
  const [search] = useState(() => new CatalogSearch(rules));
  // `turn` increases with each search, so that the same search can be repeated.
  const [now, setNow] = useState({ tab: start.tab, text: start.text ?? '', filters: NO_FILTERS, turn: 0 });
  /** The current text of the search box. Every new search uses it, for example when the user selects a filter. */
  const typed = useRef(now.text);
  const { tab, text, filters } = now;
  const query: SearchQuery = { category: tab.categories[0] ?? '', text, filters };
  const about = (at: Filters, searchText: string, categoryData = tab.categories) => ({
    categoryData,
    query: searchText || 'default',
    origin,
    subcategories: titles(at.genres),
    streamingServices: titles(at.services),
    ageRatings: titles(at.ratings),
    toggles: at.types.map(({ key }) => key),
    club,
  });

  /** All results. The list receives them in pages, because there may be thousands. */
  const rows = useRef<Row[]>([]);
  const partAt = (from: number) => {
    const next = from + PAGE_SIZE;
    return { rows: rows.current.slice(from, next), next: next < rows.current.length ? next : undefined };
  };
  const feed = usePagedFeed<Row, number>(
    {
      keyOf,
      load(from, done) {
        if (from) return done(null, partAt(from));
        if (searchElsewhere?.(query, done)) return;
        search.run(query, (error, finds) => {
          if (!finds) return done(error ?? NO_REASON);
          searchEvents.resolvedSearch({ ...about(filters, text), ...finds });
          rows.current = rowsOf(finds, query);
          done(null, partAt(0));
        });
      },
    },
    String(now.turn),
  );
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);
  const ask = (change: Partial<typeof now>) => {
    clearTimeout(pause.current); // the search below includes the typed text
    setNow({ ...now, text: typed.current, ...change, turn: now.turn + 1 });
  };

  return {
    feed,
    tab,
    text,
    filters,
    filterCount: countFilters(filters),
    /** Whether the search has neither text nor filters. If so, the page shows its initial content. */
    isEmpty: !text && !countFilters(filters),
    type: (value: string) => void (typed.current = nonBlank(value)),
    /** Searches once the user stops typing. */
    seek(value: string) {
      typed.current = nonBlank(value);
      clearTimeout(pause.current);
      pause.current = setTimeout(() => ask({}), DEBOUNCE_MS);
    },
    /** Searches for the text. Unless it is empty, this resets the filters. */
    submit(value: string) {
      typed.current = nonBlank(value);
      const kept = typed.current ? NO_FILTERS : filters;
      searchEvents.executedSearch(about(kept, typed.current));
      ask({ filters: kept });
    },
    toggle<Kind extends keyof Filters>(kind: Kind, entry: Filters[Kind][number]) {
      const next = toggleFilter(filters, kind, entry);
      searchEvents.tappedSmartFilter({
        tabTitle: tab.title,
        searchValue: typed.current,
        subcategories: byTitle(next.genres),
        streamingServices: byTitle(next.services),
        ageRatings: byTitle(next.ratings),
        toggles: Object.fromEntries(next.types.map((type) => [type.key, type])),
        origin,
      });
      ask({ filters: next });
    },
    clearFilters() {
      searchEvents.clearedSearchFilters({ categoryData: tab.categories, origin });
      ask({ filters: NO_FILTERS });
    },
    turnTo: (next: SearchTab) => ask({ tab: next, filters: NO_FILTERS }),
  };
}

export type Searching<Row> = ReturnType<typeof useCatalogSearch<Row>>;
