import type { Item, User } from '@/core/types';
import { categoriesOf } from '../catalogue/categories';
import type { ItemRecord } from '../data/types';
import { titleKey, type World } from '../data/World';
import { Problem } from '../http/Problem';
import { chosen, titleOf } from './titles';
import { card } from './users';
import type { VisibleWorld } from './visible';

/** The world itself, or what somebody may see of it. */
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

/** A user's own item: what it is, and over it what the user did. */
export function itemView(record: ItemRecord): ItemView {
  const { userId: _, ...own } = record;
  const { id, itemInfoId, ...title } = titleOf(record);
  return { ...title, ...own, id, itemInfoId };
}

/** What others see of what somebody did with an item. */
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
  'latestInsight',
  'likes',
  'archived',
  'suggestionBased',
  'club',
] as const satisfies (keyof ItemRecord & keyof Item)[];

/** Somebody's item as the viewer sees it. Only call it for visible records. */
export const seenItem = (world: VisibleWorld, record: ItemRecord): ItemView =>
  record.userId === world.viewer?._id
    ? itemView(record)
    : {
        ...titleOf(record),
        ...chosen(record, MARKS),
        belongsToLists: record.belongsToLists.filter((id) => world.lists.has(id)),
      };

/** The same with the person whose it is. */
export const postView = (world: VisibleWorld, record: ItemRecord): ItemView & { sourceUser: User } => ({
  ...seenItem(world, record),
  sourceUser: card(world, record.userId),
});

export const itemsOf = (world: WithItems, userId: string) => world.itemsByUser.get(userId);

export const isActedOn = (item: ItemRecord) =>
  Boolean(item.bookmarked || item.inProgress || item.doneIt || item.recommended || item.disliked || item.rating);

/** Whether its user says something about it. */
export const hasReview = ({ latestInsight }: ItemRecord) => Boolean(latestInsight && !latestInsight.archived);

const keysOf = (category: string, thirdPartyId: string | number) =>
  categoriesOf(category).map((one) => titleKey({ categories: [one], thirdPartyId }));

/** The user's record of a title. */
export const ownRecord = (world: WithItems, userId: string, category: string, thirdPartyId: string | number) =>
  recordsBy(world, [userId], category, thirdPartyId)[0];

/** What some people have of a title. */
export const recordsBy = (world: WithItems, people: string[], category: string, thirdPartyId: string | number) =>
  keysOf(category, thirdPartyId).flatMap((key) => people.flatMap((id) => world.itemsByUserAndKey.get(`${id} ${key}`)));

/** An item of a list, an ask or a post: a title, with what its user did if the viewer may see that. */
export function anyItem(world: VisibleWorld, id: string): ItemView | undefined {
  const record = world.items.get(id);
  return record ? seenItem(world, record) : world.titleIn(id);
}

export function ownItem(world: World, userId: string, id: string): ItemRecord {
  const item = world.items.get(id);
  if (!item || item.userId !== userId) throw new Problem('This item is not yours.');
  return item;
}

/** Everybody's records of one title, or those that pass the test. */
export const recordsOf = (
  world: WithItems,
  category: string,
  thirdPartyId: string,
  test?: (item: ItemRecord) => boolean,
) => keysOf(category, thirdPartyId).flatMap((key) => world.itemsByKey.get(key, test));
