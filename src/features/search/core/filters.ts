import type { Item } from '@/core/types';

/**
 * Active filters by kind, in the order in which they were selected. For each kind with active filters, an item must
 * match at least one of them. If "inTheaters" is active, the item must also be in theaters.
 */
export interface Filters {
  genres: { title: string; subcategoryKeys: string[] }[];
  services: { title: string; watchAvailabilityKey: string; aliases?: string[] }[];
  ratings: { title: string; ratings: string[] }[];
  /** Some are categories ("Shows"), others are not ("inTheaters"). */
  types: { title: string; key: string; isCategory?: boolean }[];
}

export const NO_FILTERS: Filters = { genres: [], services: [], ratings: [], types: [] };

export const countFilters = (filters: Filters) =>
  Object.values(filters).reduce((sum, entries) => sum + entries.length, 0);

export function toggleFilter<Kind extends keyof Filters>(filters: Filters, kind: Kind, entry: Filters[Kind][number]) {
  const chosen: { title: string }[] = filters[kind];
  const others = chosen.filter(({ title }) => title !== entry.title);
  return { ...filters, [kind]: others.length < chosen.length ? others : [...chosen, entry] } as Filters;
}

export const isInTheaters = ({ types }: Filters) => types.some(({ key }) => key === 'inTheaters');

export const chosenCategories = ({ types }: Filters) => types.filter((type) => type.isCategory).map(({ key }) => key);

/** Returns the items that match the filters. Those that match the most selected genres come first. */
export function applyFilters(items: Item[], filters: Filters, category: string) {
  const categories = chosenCategories(filters);
  const genres = new Set(filters.genres.flatMap(({ subcategoryKeys }) => subcategoryKeys));
  // Titles in theaters aren't on any service yet.
  const services = (isInTheaters(filters) ? [] : filters.services).flatMap(({ watchAvailabilityKey, aliases = [] }) => [
    watchAvailabilityKey,
    ...aliases,
  ]);
  const ratings = filters.ratings.flatMap((group) => group.ratings);
  const matches = (item: Item) => {
    const own = (category === 'Books' ? item.tags : item.subcategories) ?? [];
    return own.filter((key) => genres.has(key)).length;
  };

  const left = items.filter(
    (item) =>
      (!categories.length || categories.includes(item.categories?.[0] ?? '')) &&
      (!services.length || item.watchAvailability?.some((service) => services.includes(service))) &&
      (!ratings.length || ratings.includes(item.contentRating ?? '')),
  );
  if (!genres.size) return left;
  // Count the matches once per item, because there may be thousands of items.
  const ranked = left.map((item) => ({ item, fits: matches(item) })).filter(({ fits }) => fits);
  return ranked.sort((one, other) => other.fits - one.fits).map(({ item }) => item);
}
