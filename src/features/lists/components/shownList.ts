import { isText } from '@/core/isText';
import { NumberHelper } from '@/core/NumberHelper';
import { idOf } from '@/core/refs';
import type { Item, List, User } from '@/core/types';
import { traits } from '@/records/lists/traits';
import { lists, people } from '@/records/tables';
import { session } from '@/session/session';

/** Returns the record of a list's owner, if it is known. */
export function ownerOf({ owner }: List): User | undefined {
  const id = idOf(owner);
  if (id === session.userId) return session.user;
  return typeof owner === 'object' ? people.of(owner) : people.get(id);
}

/**
 * Returns the list data that cards display, without deleted items or invalid values. The returned `list` is the
 * unfiltered record.
 */
export function shownList(copy: List) {
  const list = lists.of(copy);
  const items = (Array.isArray(list.items) ? list.items : [])
    .filter((item: Item | null) => !!item && typeof item === 'object' && !item.archived)
    .map((item) => (item.image && !isText(item.image) ? { ...item, image: undefined } : item));
  const categories = [list.categories].flat().filter(isText);
  const count = Number(list.itemsCount) || items.length;
  const number = NumberHelper.abbreviateNumber(count);
  return {
    list,
    items,
    categories,
    title: isText(list.title) ? list.title : 'Untitled list',
    owner: ownerOf(list),
    isOwn: traits.isOwn(list),
    count: number,
    things: count === 1 ? 'item' : 'items',
    cover: traits.getCoverImage({ ...list, items }),
  };
}

export type ShownList = ReturnType<typeof shownList>;
