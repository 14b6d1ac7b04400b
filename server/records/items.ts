import type { Item, User } from '@/core/types';
import { categoriesOf } from '../catalog/categories';
import type { ItemRecord } from '../data/types';
import { titleKey, type World } from '../data/World';
import { Problem } from '../http/Problem';
import { hasReview, isActedOn } from './itemState';
import { chosen, titleOf } from './titles';
import { card } from './users';
import type { VisibleWorld } from './visible';

interface WithItems {
  itemsByUser: Found;
  itemsByKey: Found;
  itemsByUserAndKey: Found;
}
interface Found {
  get(key: string, test?: (item: ItemRecord) => boolean): ItemRecord[];
}

export interface ItemView extends Item {
  _id: string;
  categories: string[];
}

/** Returns an item as its owner sees it: the title's data combined with the owner's. */
export function itemView(record: ItemRecord): ItemView {
  const { userId: _, formerActionDate: __, likedDate: ___, ...own } = record;
  const { id, itemInfoId, ...title } = titleOf(record);
  return { ...title, ...own, id, itemInfoId };
}

/** The fields of a user's item that others may see. */
const MARKS = [
  'createDate',
  'lastUpdateDate',
  'actionDate',
  'doneItDate',
  'myStuffCreateDate',
  'myStuffLastUpdateDate',
  'bookmarked',
  'inProgress',
  'doneIt',
  'recommended',
  'disliked',
  'rating',
  'archived',
  'suggestionBased',
  'club',
] as const satisfies (keyof ItemRecord & keyof Item)[];

/** Returns an item for the viewer. Call it only for visible records. */
export const seenItem = (world: VisibleWorld, record: ItemRecord): ItemView =>
  record.userId === world.viewer?._id
    ? itemView(record)
    : {
        ...titleOf(record),
        ...chosen(record, MARKS),
        likes: world.withoutBlockers(record.likes),
        latestInsight: hasReview(record) ? record.latestInsight : null,
        belongsToLists: record.belongsToLists.filter((id) => world.lists.has(id)),
      };

export const postView = (world: VisibleWorld, record: ItemRecord): ItemView & { sourceUser: User } => ({
  ...seenItem(world, record),
  sourceUser: card(world, record.userId),
});

export const itemsOf = (world: WithItems, userId: string) => world.itemsByUser.get(userId);

/** Returns the keys of the titles that the user has saved, liked, rated and so on. */
export const knownTitles = (world: WithItems, userId: string) =>
  new Set(itemsOf(world, userId).filter(isActedOn).map(titleKey));

/**
 * Returns the date of the last like, save, rating or review. Other changes, such as adding the title to a list, don't
 * count: the list may be private.
 */
export const actionDateOf = (item: ItemRecord) => item.actionDate ?? item.lastUpdateDate;

export const latestFirst = (items: ItemRecord[]) =>
  [...items].sort((one, other) => actionDateOf(other).localeCompare(actionDateOf(one)));

const keysOf = (category: string, thirdPartyId: string | number) =>
  categoriesOf(category).map((one) => titleKey({ categories: [one], thirdPartyId }));

export const ownRecord = (world: WithItems, userId: string, category: string, thirdPartyId: string | number) =>
  recordsBy(world, [userId], category, thirdPartyId)[0];

export const recordsBy = (world: WithItems, people: string[], category: string, thirdPartyId: string | number) =>
  keysOf(category, thirdPartyId).flatMap((key) => people.flatMap((id) => world.itemsByUserAndKey.get(`${id} ${key}`)));

/** Returns the item behind an id in a list, ask or post. Includes its user's data if the viewer may see it. */
export function anyItem(world: VisibleWorld, id: string): ItemView | undefined {
  const record = world.items.get(id);
  return record ? seenItem(world, record) : world.titleIn(id);
}

export function ownItem(world: World, userId: string, id: string): ItemRecord {
  const item = world.items.get(id);
  if (!item || item.userId !== userId) throw new Problem('This item is not yours.');
  return item;
}

export const recordsOf = (
  world: WithItems,
  category: string,
  thirdPartyId: string,
  test?: (item: ItemRecord) => boolean,
) => keysOf(category, thirdPartyId).flatMap((key) => world.itemsByKey.get(key, test));
