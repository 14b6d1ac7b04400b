import { catalog } from '../catalog/catalog';
import type { UserRecord } from '../data/types';
import { wantsTitle } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';

const MONTH_MS = 30 * 86_400_000;

/** Returns the titles that were saved most often in this month and the one before, including those the user has. */
export function trending(world: VisibleWorld, user: UserRecord, category: string | undefined, most: number) {
  const months = new Set([0, MONTH_MS].map((age) => new Date(Date.now() - age).toISOString().slice(0, 7)));
  return catalog
    .in(category)
    .filter((item) => wantsTitle(world, user, item))
    .map((item) => ({ item, at: [...months].reduce((sum, month) => sum + world.savesInMonth(item, month), 0) }))
    .sort((a, b) => b.at - a.at || world.savesOf(b.item) - world.savesOf(a.item))
    .slice(0, most)
    .map(({ item }) => item);
}
