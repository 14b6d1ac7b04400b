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
