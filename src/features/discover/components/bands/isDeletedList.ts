import type { List } from '@/core/types';
import { lists } from '@/records/tables';

/** Returns whether a list, or the list in a band's entry, was deleted since it was loaded. */
export function isDeletedList(entry: object) {
  const { _id } = (entry as { list?: List }).list ?? (entry as List);
  return !!lists.get(_id)?.archived;
}
