import { onboardingTree } from '@/core/genres/onboardingTree';
import type { CatalogueItem } from '../data/types';
import { groupName } from './categories';

const TREES: Record<string, string> = { Screenplay: 'TV & Movies' };
/** Genres that the catalogue's providers call otherwise. */
const OTHER_NAMES: Record<string, string[]> = {
  'Young Adult': ['Young Adult Fiction'],
  "Children's Books": ["Children's literature"],
  'Family Friendly': ['Family', 'Kids & Family'],
  'TV & Movies': ['TV & Film'],
};

/** Subgenres of "Family Friendly" that titles for adults have too. */
const MIXED = new Set(['Sitcoms', 'Disney']);

/** Whether a title belongs to a genre that the set-up offers, by itself or by one of the subgenres. */
export function isOfGenre({ categories, subcategories, tags }: CatalogueItem, genre: string) {
  const group = groupName(categories[0] ?? '');
  const subgenres = onboardingTree[TREES[group] ?? group]?.[genre]?.filter((name) => !MIXED.has(name)) ?? [];
  const names = [genre, ...subgenres, ...(OTHER_NAMES[genre] ?? [])];
  return names.some((name) => subcategories.includes(name) || tags.includes(name));
}
