import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';

export function withoutRepeats<T extends Item>(items: T[]): T[] {
  const seen = new Set<string>();
  return items.filter((item) => {
    const key = item.thirdPartyId ? identity.getItemKey(item) : `${item._id}`;
    return !seen.has(key) && !!seen.add(key);
  });
}
