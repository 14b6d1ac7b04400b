import { SearchSubcategories } from '@/core/genres/SearchSubcategories';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { itemShelves } from '@/records/items/shelves';
import { STATES, type ItemState } from '../cards/categories';

/** "Screenplay", "Books" or "Podcasts", as the records have it. */
export type Filed = string;

/** A genre of the catalogues, by the name that the user chooses it by. The later of two counts. */
const genreNames = (category: Filed) =>
  new Map(
    (SearchSubcategories[category] ?? []).flatMap(({ title, subcategoryKeys }) =>
      [title, ...subcategoryKeys].map((name) => [name, title] as const),
    ),
  );

const GENRES = new Map(['Screenplay', 'Books', 'Podcasts'].map((category) => [category, genreNames(category)]));

const NOT_RATED = 'Not rated';

/** What items have in a group of filters. */
interface Facet {
  /** As the record names it. */
  namesOf(item: Item, category: Filed): readonly unknown[];
  /** As the user chooses it. Several names may stand for one thing, and some for nothing. */
  valueOf(name: unknown, category: Filed): string | undefined;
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

/** The records of one of the user's lists. Whoever derives something from them hears of every change in it. */
export const entriesOf = (category: Filed, state?: ItemState) =>
  state
    ? itemShelves.entries('itemsByCategoryAndAction', `${category}_${state}`)
    : itemShelves.entries('itemsByCategory', category);

type Entries = ReturnType<typeof entriesOf>;

/**
 * What the items of a list have in a group, each value once. There may be thousands of items, but they have few names
 * among them, and only those are looked up.
 */
export function valuesIn(entries: Entries, group: string, category: Filed): string[] {
  const { namesOf, valueOf } = FACETS[group]!;
  const names = new Set<unknown>();
  for (const { raw } of entries) for (const name of namesOf(raw, category)) names.add(name);
  const values = new Set(Array.from(names, (name) => valueOf(name, category)));
  return Array.from(values).filter((value) => value !== undefined);
}

/** The items of a list that have one of the chosen values of a group. */
export function having(entries: Entries, group: string, chosen: readonly string[], category: Filed): Entries {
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
