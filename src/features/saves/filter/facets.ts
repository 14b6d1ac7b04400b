import { SearchSubcategories } from '@/core/genres/SearchSubcategories';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { itemShelves } from '@/records/items/shelves';
import { STATES, type ItemState } from '../cards/categories';

/** "Screenplay", "Books" or "Podcasts". */
export type StoredCategory = string;

/**
 * Maps the catalog's genre names to the titles of the filters. If two filters contain the same name, the later one
 * wins.
 */
const genreNames = (category: StoredCategory) =>
  new Map(
    (SearchSubcategories[category] ?? []).flatMap(({ title, subcategoryKeys }) =>
      [title, ...subcategoryKeys].map((name) => [name, title] as const),
    ),
  );

const GENRES = new Map(['Screenplay', 'Books', 'Podcasts'].map((category) => [category, genreNames(category)]));

const NOT_RATED = 'Not rated';

interface Facet {
  /** Returns the values as stored in the item, such as the names of its genres. */
  namesOf(item: Item, category: StoredCategory): readonly unknown[];
  /**
   * Converts a stored value to the filter value. Several stored values can have the same filter value, and some have
   * none.
   */
  valueOf(name: unknown, category: StoredCategory): string | undefined;
}

const asText = (name: unknown) => (typeof name === 'string' ? name : undefined);

const FACETS: Record<string, Facet> = {
  yearCompleted: {
    namesOf: (item) => [new Date(order.getActionDate(item) ?? '').getFullYear()],
    valueOf: (year) => (Number.isNaN(year) ? undefined : String(year)),
  },
  genres: {
    namesOf: ({ tags, subcategories }, category) => (category === 'Books' ? tags : subcategories) ?? [],
    valueOf: (name, category) => GENRES.get(category)?.get(String(name)),
  },
  status: { namesOf: (item) => [STATES.findLast((state) => item[state])], valueOf: asText },
  myRating: {
    namesOf: ({ rating }) => [rating],
    valueOf: (rating) => (typeof rating === 'number' ? String(rating) : 'unrated'),
  },
  streamingService: {
    namesOf: ({ watchAvailability }) => watchAvailability ?? [],
    valueOf: (name) => (typeof name === 'string' ? StreamingServiceHelper.getConfigForService(name)?.title : undefined),
  },
  ageRating: {
    namesOf: ({ contentRating }) => [contentRating],
    valueOf: (rating) => (!rating || rating === '-' || rating === 'NR' ? NOT_RATED : String(rating)),
  },
  screenplayCategory: {
    namesOf: ({ categories, inTheater }) => [categories?.[0], inTheater ? 'inTheater' : null],
    valueOf: asText,
  },
};

/**
 * Returns the records of the items in a state or, without a state, in the whole category. Observers re-run when a
 * record is added or removed, or when a field used for filtering or sorting changes.
 */
export const recordsOf = (category: StoredCategory, state?: ItemState) =>
  state
    ? itemShelves.entries('itemsByCategoryAndAction', `${category}_${state}`)
    : itemShelves.entries('itemsByCategory', category);

type ListRecords = ReturnType<typeof recordsOf>;

/**
 * Returns the distinct filter values of a list's items. Looks up each distinct name once, because thousands of items
 * share a few names.
 */
export function valuesOf(entries: ListRecords, group: string, category: StoredCategory): string[] {
  const { namesOf, valueOf } = FACETS[group]!;
  const names = new Set<unknown>();
  for (const { raw } of entries) for (const name of namesOf(raw, category)) names.add(name);
  const values = new Set(Array.from(names, (name) => valueOf(name, category)));
  return Array.from(values).filter((value) => value !== undefined);
}

export function itemsMatching(
  entries: ListRecords,
  group: string,
  chosen: readonly string[],
  category: StoredCategory,
): ListRecords {
  const { namesOf, valueOf } = FACETS[group]!;
  const answers = new Map<unknown, boolean>();
  const isChosen = (name: unknown) => {
    const known = answers.get(name);
    if (known !== undefined) return known;
    const answer = chosen.includes(valueOf(name, category) ?? '');
    answers.set(name, answer);
    return answer;
  };
  return entries.filter(({ raw }) => namesOf(raw, category).some(isChosen));
}
