import { runInAction } from 'mobx';
import type { List } from '../types';

/** Takes the archived items out of a list. What shows the list hears of it once. */
export function cleanListData<T extends List | null | undefined>(list: T): T {
  const kept = list?.items?.filter((item) => item.archived !== true);
  if (list && kept && kept.length < (list.items?.length ?? 0)) runInAction(() => void (list.items = kept));
  return list;
}
