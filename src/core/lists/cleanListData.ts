import { runInAction } from 'mobx';
import type { Item, List } from '../types';

/** Takes the archived items out of a list, and those that the service no longer finds. What shows the list hears of it once. */
export function cleanListData<T extends List | null | undefined>(list: T): T {
  if (!Array.isArray(list?.items)) return list;
  const kept = list.items.filter((item?: Item | null) => item && item.archived !== true);
  if (kept.length < list.items.length) runInAction(() => void (list.items = kept));
  return list;
}
