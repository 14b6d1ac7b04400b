import { SearchSubcategories } from '@/core/genres/SearchSubcategories';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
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
const ageRatingOf = ({ contentRating }: Item) =>
  !contentRating || ['-', 'NR'].includes(contentRating) ? NOT_RATED : contentRating;

function yearOf(item: Item) {
  const year = new Date(order.getActionDate(item) ?? '').getFullYear();
  return Number.isNaN(year) ? [] : [String(year)];
}

const some = (name: unknown): string[] => (typeof name === 'string' ? [name] : []);

/** What an item counts as, for each group of filters. */
const VALUES: Record<string, (item: Item, category: Filed) => string[]> = {
  yearCompleted: yearOf,
  genres: (item, category) =>
    ((category === 'Books' ? item.tags : item.subcategories) ?? []).flatMap(
      (name) => GENRES.get(category)?.get(String(name)) ?? [],
    ),
  status: (item) => some(STATES.findLast((state) => item[state])),
  myRating: ({ rating }) => [typeof rating === 'number' ? String(rating) : 'unrated'],
};

const SCREENPLAY_VALUES: typeof VALUES = {
  ...VALUES,
  streamingService: ({ watchAvailability }) =>
    (watchAvailability ?? []).flatMap((name) =>
      some(name).flatMap((known) => StreamingServiceHelper.getConfigForService(known)?.title ?? []),
    ),
  ageRating: (item) => [ageRatingOf(item)],
  screenplayCategory: ({ categories, inTheater }) => [...some(categories?.[0]), ...(inTheater ? ['inTheater'] : [])],
};

/** The items of a list by what they count as: group, value, items. */
export type Facets = ReadonlyMap<string, ReadonlyMap<string, ReadonlySet<Item>>>;

/** Goes through a list once, and again only after something in it has changed. */
export function facetsOf(category: Filed, state?: ItemState): Facets {
  const view = state ? 'itemsByCategoryAndAction' : 'itemsByCategory';
  const key = state ? `${category}_${state}` : category;
  return itemShelves.keep(`facets ${key}`, () => {
    const rules = Object.entries(isScreenplayCategory(category) ? SCREENPLAY_VALUES : VALUES);
    const facets = new Map(rules.map(([group]) => [group, new Map<string, Set<Item>>()]));
    for (const { raw, record } of itemShelves.entries(view, key)) {
      for (const [group, valuesOf] of rules) {
        const values = facets.get(group)!;
        for (const value of valuesOf(raw, category)) {
          const items = values.get(value);
          if (items) items.add(record);
          else values.set(value, new Set([record]));
        }
      }
    }
    return facets;
  });
}
