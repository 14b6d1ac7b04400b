import { NumberHelper } from '@/core/NumberHelper';
import type { Item } from '@/core/types';

/** The catalog stores the genres of books as tags. */
const textsIn = (category: string, { tags, subcategories }: Item) =>
  ((category === 'Books' ? tags : subcategories) ?? []) as string[];

/** Returns the genres of the titles, most frequent first, each with its share in percent. */
export function genresOf(category: string, items: Item[]) {
  const counts = new Map<string, number>();
  for (const name of items.flatMap((item) => textsIn(category, item))) counts.set(name, (counts.get(name) ?? 0) + 1);
  return Array.from(counts, ([genreName, count]) => ({
    genreName,
    percentage: NumberHelper.toPercent(count / items.length),
  })).sort((one, other) => other.percentage - one.percentage);
}

export const belongsTo = (genre: string) => (item: Item) =>
  [item.tags, item.subcategories].some((names) => (names as string[] | undefined)?.includes(genre));
