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

/** Subgenres that say little of the genre: sitcoms are for adults too, fighting is no sport, and documentaries move to tears. */
const LOOSE: Record<string, string[]> = {
  Comedy: ['Adult Cartoon'],
  Drama: ['Tearjerkers'],
  Crime: ['Heists'],
  Fantasy: ['Mind Bending'],
  Thriller: ['Shocking Twists'],
  'Family Friendly': ['Sitcoms', 'Disney'],
  Reality: ['Food'],
  Survival: ['Dystopian'],
  Sports: ['Martial Arts'],
};

const names = new Map<string, string[]>();
/** The names that titles of a genre go by. */
function namesOf(group: string, genre: string) {
  const key = `${group}/${genre}`;
  const subgenres =
    onboardingTree[TREES[group] ?? group]?.[genre]?.filter((name) => !LOOSE[genre]?.includes(name)) ?? [];
  const found = names.get(key) ?? [genre, ...subgenres, ...(OTHER_NAMES[genre] ?? [])];
  names.set(key, found);
  return found;
}

/** Whether a title belongs to a genre that the set-up offers, by itself or by one of the subgenres. */
export const isOfGenre = ({ categories, subcategories, tags }: CatalogueItem, genre: string) =>
  namesOf(groupName(categories[0] ?? ''), genre).some((name) => subcategories.includes(name) || tags.includes(name));
