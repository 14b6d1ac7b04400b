import type { List } from '../types';

/** A list without its archived items. */
export const cleanListData = <T extends List | null | undefined>(list: T): T =>
  list?.items ? { ...list, items: list.items.filter((item) => !item.archived) } : list;
