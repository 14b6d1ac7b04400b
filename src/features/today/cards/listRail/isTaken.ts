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

/** Returns the list that the user has created from the card today, possibly on another device. */
function createdToday(wanted: string, list: Collection) {
  const now = new Date();
  /** Includes the evening before, because the card may still be open after midnight. */
  const isFromToday = (date: Date) => dayOf(date) === today() || DateHelper.daysBetween(date, now) === 0;
  return globalRootStore.listStore.lists.find(
    ({ title, categories, createDate }) =>
      title === wanted &&
      // Lists in different categories can have the same title.
      CategoryHelper.format(categories) === categoryOf(list).category &&
      isFromToday(new Date(createDate ?? 0)),
  );
}

/** Identifies a card. Selections have no id of their own, and their titles come back on other days. */
export const cardIdOf = (kind: 'spark' | 'bundle', list: Collection) =>
  kind === 'spark' ? (list._id ?? '') : [today(), categoryOf(list).category, titleOf(list)].join(' ');

/** Returns the list that the user has created from the card, and may have renamed since. */
export function createdFrom(kind: 'spark' | 'bundle', list: Collection): List | undefined {
  const id = cardIdOf(kind, list);
  const claimed = globalRootStore.listStore.sparks.find(
    ({ sparkId, listId }) => sparkId === id && !lists.get(listId)?.archived,
  );
  if (claimed) return { _id: claimed.listId };
  return createdToday(kind === 'bundle' ? titleOf(list) : withoutMarks(list.title), list);
}

/** Returns whether the user already has the card's list, or all of its items. */
export function isTaken(kind: Kind, list: Collection): boolean {
  const { listStore } = globalRootStore;
  const { items = [] } = list;
  switch (kind) {
    case 'spark':
    case 'bundle':
      return !!createdFrom(kind, list);
    case 'saves':
      return items.every(itemStates.hasActedOnItem);
    case 'regular':
      return traits.isOwn(list as List) || listStore.isSaved(list as List);
  }
}
