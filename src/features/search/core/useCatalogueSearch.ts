import { useEffect, useRef, useState } from 'react';
import { searchEvents } from '@/analytics/events/search';
import type { TrackedClub } from '@/analytics/groups/groupProps';
import type { Done } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { SearchTab } from '../ExploreTabsConfig';
import { CatalogueSearch, type Finds } from './CatalogueSearch';
import { countOf, NO_FILTERS, withToggled, type Filters } from './filters';
import type { SearchRules, Wish } from './questionOf';

interface Options<Row> {
  /** Where the search begins. */
  tab: SearchTab;
  text?: string;
  rules: SearchRules;
  rowsOf(finds: Finds, wish: Wish): Row[];
  keyOf(row: Row): string;
  /** Answers what the catalogue does not, and says so. */
  instead?(wish: Wish, done: Done<{ rows: Row[] }>): boolean;
  /** What the reports on the search name. */
  origin?: string;
  club?: TrackedClub;
}

const PART = 60;
/** The text has to rest so long before it is searched for by itself. */
const PAUSE_MS = 300;

const titles = (entries: readonly { title?: string }[]) => entries.flatMap(({ title }) => title ?? []);
const byTitle = (entries: readonly { title?: string }[]) =>
  Object.fromEntries(entries.map((entry) => [entry.title, entry]));

/** What a searching screen keeps (the tab, the text, the filters) and what fits them, for a `PagedList`. */
export function useCatalogueSearch<Row>({ rules, rowsOf, keyOf, instead, origin, club, ...start }: Options<Row>) {
  const [search] = useState(() => new CatalogueSearch(rules));
  // Each change is a turn of its own: the same text may be searched for again.
  const [now, setNow] = useState({ tab: start.tab, text: start.text ?? '', filters: NO_FILTERS, turn: 0 });
  /** What stands in the box. It counts from the next search on, whatever starts that. */
  const typed = useRef(now.text);
  const { tab, text, filters } = now;
  const wish: Wish = { category: tab.categories[0] ?? '', text, filters };
  const about = (at: Filters, query: string, categoryData = tab.categories) => ({
    categoryData,
    query: query || 'default',
    origin,
    subcategories: titles(at.genres),
    streamingServices: titles(at.services),
    ageRatings: titles(at.ratings),
    toggles: at.types.map(({ key }) => key),
    club,
  });

  /** All that was found. The list takes it in parts: users have thousands of titles. */
  const rows = useRef<Row[]>([]);
  const partAt = (from: number) => {
    const next = from + PART;
    return { rows: rows.current.slice(from, next), next: next < rows.current.length ? next : undefined };
  };
  const feed = usePagedFeed<Row, number>(
    {
      keyOf,
      load(from, done) {
        if (from) return done(null, partAt(from));
        if (instead?.(wish, done)) return;
        search.run(wish, (error, finds) => {
          if (!finds) return done(error ?? 'No answer');
          searchEvents.resolvedSearch({ ...about(filters, text), ...finds });
          rows.current = rowsOf(finds, wish);
          done(null, partAt(0));
        });
      },
    },
    String(now.turn),
  );
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);
  const ask = (change: Partial<typeof now>) => {
    clearTimeout(pause.current); // whatever is asked for now has the text as it stands
    setNow({ ...now, text: typed.current, ...change, turn: now.turn + 1 });
  };

  return {
    feed,
    tab,
    text,
    filters,
    filterCount: countOf(filters),
    /** Nothing is asked for, so the page shows what it has of itself. */
    isEmpty: !text && !countOf(filters),
    type: (value: string) => void (typed.current = value),
    /** Searches while the user types. */
    seek(value: string) {
      typed.current = value;
      clearTimeout(pause.current);
      pause.current = setTimeout(() => ask({}), PAUSE_MS);
    },
    /** A new text begins without filters. */
    submit(value: string) {
      typed.current = value;
      const kept = value ? NO_FILTERS : filters;
      searchEvents.executedSearch(about(kept, value));
      ask({ filters: kept });
    },
    toggle<Kind extends keyof Filters>(kind: Kind, entry: Filters[Kind][number]) {
      const next = withToggled(filters, kind, entry);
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

export type Searching<Row> = ReturnType<typeof useCatalogueSearch<Row>>;
