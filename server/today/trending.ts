import { catalog } from '../catalog/catalog';
import type { CatalogItem, UserRecord } from '../data/types';
import { wantsTitle } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';

/** Returns the current month, or an earlier one, such as "2026-05". */
function monthAgo(months: number) {
  const now = new Date();
  return new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - months)).toISOString().slice(0, 7);
}

/** Sorts titles by how often they were saved in this month and the one before. */
export function mostSavedFirst(world: VisibleWorld, titles: CatalogItem[]) {
  const months = [0, 1].map(monthAgo);
  return titles
    .map((item) => ({
      item,
      recent: months.reduce((sum, month) => sum + world.savesInMonth(item, month), 0),
      total: world.savesOf(item),
    }))
    .sort((a, b) => b.recent - a.recent || b.total - a.total)
    .map(({ item }) => item);
}

/** Returns the titles that were saved most often lately, including those the user has. */
export function trending(world: VisibleWorld, user: UserRecord, category: string | undefined, most: number) {
  const wanted = catalog.in(category).filter((item) => wantsTitle(world, user, item));
  return mostSavedFirst(world, wanted).slice(0, most);
}

/** Returns the lists that were saved in this month or the one before, those with the most saves first. */
export function listsSavedLately(world: VisibleWorld) {
  const months = [0, 1].map(monthAgo);
  const savers = new Set(months.flatMap((month) => world.listSaversByMonth.get(month)));
  const saves = new Map<string, number>();
  for (const { followedLists = [] } of savers)
    for (const { id, date } of followedLists)
      if (months.includes(date.slice(0, 7))) saves.set(id, (saves.get(id) ?? 0) + 1);
  return [...saves]
    .flatMap(([id, recent]) => {
      const list = world.lists.get(id);
      return list ? { list, recent } : [];
    })
    .sort((a, b) => b.recent - a.recent || b.list.followers.length - a.list.followers.length)
    .map(({ list }) => list);
}
