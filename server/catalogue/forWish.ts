import type { CatalogueItem } from '../data/types';

/** Words that say nothing of what is wished for. */
const EMPTY = new Set(['with', 'from', 'that', 'this', 'what', 'about', 'like', 'more', 'want', 'some', 'something']);

/** What people say, and how the catalogue calls it. */
const GENRES: Record<string, string> = {
  funny: 'comedy',
  laugh: 'comedy',
  scary: 'horror',
  creepy: 'horror',
  romantic: 'romance',
  love: 'romance',
  kids: 'family',
  children: 'family',
  space: 'science fiction',
  cartoon: 'animation',
};

/** Titles for a wish in plain words: those that hold the most of them. */
export function forWish(wish: string, items: CatalogueItem[]) {
  const words = wish
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .filter((word) => word.length > 3 && !EMPTY.has(word))
    .map((word) => GENRES[word] ?? word);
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
