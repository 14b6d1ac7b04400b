import { onboardingTree } from '@/core/genres/onboardingTree';
import type { CatalogItem } from '../data/types';
import { groupName } from './categories';

const TREES: Record<string, string> = { Screenplay: 'TV & Movies' };
const OTHER_NAMES: Record<string, string[]> = {
  'Young Adult': ['Young Adult Fiction'],
  "Children's Books": ["Children's literature"],
  'Family Friendly': ['Family', 'Kids & Family'],
  'TV & Movies': ['TV & Film'],
};

/** Subgenres that don't imply their genre. For example, a martial arts movie isn't about sports. */
const UNRELATED_SUBGENRES: Record<string, string[]> = {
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

const subgenresOf = (group: string, genre: string) => onboardingTree[TREES[group] ?? group]?.[genre] ?? [];

/** Leaves out genres that have a selected subgenre. For example, "Reality" is left out if "Food" is selected. */
export const narrowed = (category: string, genres: string[]) =>
  genres.filter((genre) => !subgenresOf(groupName(category), genre).some((part) => genres.includes(part)));

const names = new Map<string, string[]>();
function namesOf(group: string, genre: string) {
  const key = `${group}/${genre}`;
  const known = names.get(key);
  if (known) return known;
  const subgenres = subgenresOf(group, genre).filter((name) => !UNRELATED_SUBGENRES[genre]?.includes(name));
  const found = [genre, ...subgenres, ...(OTHER_NAMES[genre] ?? [])];
  names.set(key, found);
  return found;
}

const labels = new WeakMap<CatalogItem, string[]>();

/**
 * Returns a title's genres and tags. Shows have combined genres, such as "Sci-Fi & Fantasy", where movies have separate
 * ones, so the result includes both forms.
 */
export function labelsOf(item: CatalogItem): string[] {
  const known = labels.get(item);
  if (known) return known;
  const own = [...item.subcategories, ...item.tags];
  const has = (...names: string[]) => names.some((name) => own.includes(name));
  const all = [
    ...own,
    ...(has('Action & Adventure') ? ['Action', 'Adventure'] : []),
    ...(has('Action', 'Adventure') ? ['Action & Adventure'] : []),
    ...(has('Sci-Fi & Fantasy') ? [isOfGenre(item, 'Science Fiction') ? 'Science Fiction' : 'Fantasy'] : []),
    ...(has('Science Fiction', 'Fantasy') ? ['Sci-Fi & Fantasy'] : []),
  ];
  labels.set(item, all);
  return all;
}

/** Whether a title belongs to a genre offered during onboarding, either directly or through a subgenre. */
export const isOfGenre = ({ categories, subcategories, tags }: CatalogItem, genre: string) =>
  namesOf(groupName(categories[0] ?? ''), genre).some((name) => subcategories.includes(name) || tags.includes(name));
