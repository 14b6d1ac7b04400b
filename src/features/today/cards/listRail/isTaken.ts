import { CategoryHelper } from '@/core/CategoryHelper';
import { DateHelper } from '@/core/DateHelper';
import { dayOf, today } from '@/core/days';
import type { List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { itemStates } from '@/records/items/states';
import { traits } from '@/records/lists/traits';
import { lists } from '@/records/tables';
import { categoryOf, withoutMarks, type Collection } from '../list/collection';

export type Kind = 'spark' | 'saves' | 'bundle' | 'regular';

export const titleOf = ({ reasonText, title }: Collection) => withoutMarks(reasonText || title);

/** Returns whether the user has created the card's list today, possibly on another device. */
function isCreated(wanted: string, list: Collection) {
  const now = new Date();
  /** Includes the evening before, because the card may still be open after midnight. */
  const isFromToday = (date: Date) => dayOf(date) === today() || DateHelper.daysBetween(date, now) === 0;
  return globalRootStore.listStore.lists.some(
    ({ title, categories, createDate }) =>
      title === wanted &&
      // Lists in different categories can have the same title.
      CategoryHelper.format(categories) === categoryOf(list).category &&
      isFromToday(new Date(createDate ?? 0)),
  );
}

/** Returns whether the user already has the card's list, or all of its items. */
export function isTaken(kind: Kind, list: Collection): boolean {
  const { listStore } = globalRootStore;
  const { _id, items = [] } = list;
  switch (kind) {
    case 'spark':
      return (
        listStore.sparks.some(({ sparkId, listId }) => sparkId === _id && !lists.get(listId)?.archived) ||
        isCreated(withoutMarks(list.title), list)
      );
    case 'saves':
      return items.every(itemStates.hasActedOnItem);
    case 'bundle':
      return isCreated(titleOf(list), list);
    case 'regular':
      return traits.isOwn(list as List) || listStore.isSaved(list as List);
  }
}
