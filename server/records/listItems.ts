import type { ItemRecord, ListRecord } from '../data/types';
import type { World } from '../data/World';
import { titleIn } from './titles';

const key = (world: World, id: string) => {
  const item = titleIn(world, id);
  return item && `${item.categories[0]}/${item.thirdPartyId}`;
};

/** Adds an item at the end of a list, as the app does. A title that the list already has stays where it is. */
export function putInList(world: World, list: ListRecord, item: ItemRecord) {
  const own = key(world, item._id);
  if (!list.items.some((id) => key(world, id) === own)) list.items = [...list.items, item._id];
  if (!item.belongsToLists.includes(list._id)) item.belongsToLists = [...item.belongsToLists, list._id];
  touch(list, item);
}

export function takeFromList(world: World, list: ListRecord, item: ItemRecord) {
  const own = key(world, item._id);
  list.items = list.items.filter((id) => key(world, id) !== own);
  item.belongsToLists = item.belongsToLists.filter((id) => id !== list._id);
  touch(list, item);
}

function touch(...records: { lastUpdateDate: string }[]) {
  for (const record of records) record.lastUpdateDate = new Date().toISOString();
}
