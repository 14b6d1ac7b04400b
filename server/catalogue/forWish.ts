import type { CatalogueItem } from '../data/types';

/** Titles for a wish in plain words: those that hold the most of them. */
export function forWish(wish: string, items: CatalogueItem[]) {
  const words = wish
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .filter((word) => word.length > 3);
  if (words.length === 0) return items;
  const score = (item: CatalogueItem) => {
    const about = [item.title, item.description, ...item.subcategories, ...item.tags].join(' ').toLowerCase();
    return words.filter((word) => about.includes(word.replace(/s$/, ''))).length;
  };
  return items
    .map((item) => ({ item, at: score(item) }))
    .filter(({ at }) => at > 0)
    .sort((a, b) => b.at - a.at)
    .map(({ item }) => item);
}
