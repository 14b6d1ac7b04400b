import type { CatalogItem } from '../data/types';

/** Returns the first element of each list, then the second of each, and so on. */
export const alternate = <T>(lists: T[][]) =>
  Array.from({ length: Math.max(0, ...lists.map((list) => list.length)) }, (_, at) =>
    lists.flatMap((list) => list[at] ?? []),
  ).flat();

/** Alternates between movies, shows and so on. Otherwise, a long list would start with hundreds of movies. */
export function mixCategories(titles: CatalogItem[]) {
  const categories = new Set(titles.map((title) => title.categories[0]));
  return alternate(Array.from(categories, (category) => titles.filter((title) => title.categories[0] === category)));
}

/** Sorts titles by score, highest first. Those with the same score alternate between the categories. */
export function sortByScore(titles: CatalogItem[], scoreOf: (title: CatalogItem) => number) {
  const groups = new Map<number, CatalogItem[]>();
  for (const title of titles) {
    const score = scoreOf(title);
    const group = groups.get(score);
    if (group) group.push(title);
    else groups.set(score, [title]);
  }
  return [...groups].sort(([one], [other]) => other - one).flatMap(([, group]) => mixCategories(group));
}
