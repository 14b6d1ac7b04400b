import { runInAction } from 'mobx';
import type { Item, List } from '../types';

/** Removes archived items, and null entries for items that the server can't find anymore. Changes the list in place. */
export function cleanListData<T extends List | null | undefined>(list: T): T {
  if (!Array.isArray(list?.items)) return list;
  const kept = list.items.filter((item?: Item | null) => item && item.archived !== true);
  if (kept.length < list.items.length) runInAction(() => void (list.items = kept));
  return list;
}
