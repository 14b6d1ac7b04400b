import type { Item } from '@/core/types';

/** Returns "Movies" or "Items" instead of "Shows" if the list of an event contains movies. */
export function eventListNoun(usual: string, items: readonly Item[] = []) {
  const kinds = new Set(items.map(({ categories }) => categories?.[0]));
  if (usual !== 'Shows' || !kinds.has('Movies')) return usual;
  return kinds.size > 1 ? 'Items' : 'Movies';
}
