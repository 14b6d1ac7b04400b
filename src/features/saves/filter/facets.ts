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

/** Items that count as the same in every group of filters, and what that is. */
export interface Kind {
  items: Item[];
  /** Group to values. */
  values: Readonly<Record<string, string[]>>;
}

/** The fields that the filters read, as far as the shelves don't part items by them. */
const alike = ({ categories, subcategories, tags, watchAvailability, contentRating, inTheater }: Item) =>
  `${categories?.[0]}|${contentRating}|${inTheater}|${subcategories?.join()}|${tags?.join()}|${watchAvailability?.join()}`;

/**
 * The kinds of items in a list. Among thousands of items there are a few hundred, so that whatever is asked about
 * filters is answered at once. Made anew only after something in the list has changed.
 */
export function kindsOf(category: Filed, state?: ItemState): readonly Kind[] {
  const view = state ? 'itemsByCategoryAndAction' : 'itemsByCategory';
  const key = state ? `${category}_${state}` : category;
  return itemShelves.keep(`kinds ${key}`, () => {
    const rules = Object.entries(isScreenplayCategory(category) ? SCREENPLAY_VALUES : VALUES);
    const kinds = new Map<unknown, Map<string, Kind>>();
    for (const { raw, record, shelf } of itemShelves.entries(view, key)) {
      let onShelf = kinds.get(shelf);
      if (!onShelf) kinds.set(shelf, (onShelf = new Map()));
      const name = alike(raw);
      const kind = onShelf.get(name);
      if (kind) kind.items.push(record);
      else {
        const values = Object.fromEntries(rules.map(([group, valuesOf]) => [group, valuesOf(raw, category)]));
        onShelf.set(name, { items: [record], values });
      }
    }
    return Array.from(kinds.values()).flatMap((onShelf) => Array.from(onShelf.values()));
  });
}
