import { catalog } from '../catalog/catalog';
import type { ItemRecord, ListRecord } from '../data/types';
import { titleKey, type World } from '../data/World';
import { Problem } from '../http/Problem';
import { hasReview, isActedOn } from './itemState';

const MAX_ITEMS = 2000;

export function checkLength(items: readonly string[]) {
  if (items.length > MAX_ITEMS) throw new Problem(`A list can have ${MAX_ITEMS.toLocaleString('en')} items at most.`);
}

const keyIn = (world: World, id: string) => {
  const item = world.items.get(id) ?? catalog.get(id);
  return item && titleKey(item);
};

/**
 * Returns the id by which a list should refer to an item. Sample lists use catalog ids. If a title returns to such a
 * list, it needs the same id as before, because the comments on it there refer to that id.
 */
function idIn(world: World, list: ListRecord, { _id, categories, thirdPartyId }: ItemRecord) {
  const catalogId = catalog.find(categories[0] ?? '', thirdPartyId ?? '')?.item._id;
  const isCommented = catalogId && world.commentsBySubject.get(catalogId).some(({ listId }) => listId === list._id);
  return isCommented ? catalogId : _id;
}

/** Appends items to a list and returns the new ones. Titles that are already in the list keep their position. */
export function putInList(world: World, list: ListRecord, items: ItemRecord[]) {
  const known = new Set(list.items.map((id) => keyIn(world, id)));
  const added = items.filter((item) => !known.has(titleKey(item)) && known.add(titleKey(item)));
  if (added.length) {
    const all = [...list.items, ...added.map((item) => idIn(world, list, item))];
    checkLength(all);
    list.beforeAddition = { date: list.actionDate ?? list.lastUpdateDate, lastItem: list.items.at(-1) };
    list.items = all;
    delete list.actionDate;
  }
  for (const item of items)
    if (!item.belongsToLists.includes(list._id)) item.belongsToLists = [...item.belongsToLists, list._id];
  touch(list, ...items);
  return added;
}

export function takeFromList(world: World, list: ListRecord, item: ItemRecord) {
  list.items = list.items.filter((id) => keyIn(world, id) !== titleKey(item));
  item.belongsToLists = item.belongsToLists.filter((id) => id !== list._id);
  const { beforeAddition, lastUpdateDate } = list;
  const isTakenBack = beforeAddition && beforeAddition.lastItem === list.items.at(-1);
  list.actionDate = isTakenBack ? beforeAddition.date : (list.actionDate ?? lastUpdateDate);
  touch(list, item);
}

/**
 * Removes the id of a deleted list from the list's items. Otherwise, titles that are in My Stuff only because of this
 * list would stay there. Skips items that the user has also saved, rated or reviewed: a new date would make old likes
 * count as recent ones when the service suggests titles.
 */
export function leaveDeletedList(world: World, list: ListRecord) {
  for (const id of list.items) {
    const item = world.items.get(id);
    if (item && !isActedOn(item) && !hasReview(item)) {
      item.belongsToLists = item.belongsToLists.filter((other) => other !== list._id);
      touch(item);
    }
  }
}

function touch(...records: { lastUpdateDate: string }[]) {
  const now = new Date().toISOString();
  for (const record of records) record.lastUpdateDate = now;
}
