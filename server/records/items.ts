import { catalogue } from '../catalogue/catalogue';
import { categoriesOf } from '../catalogue/categories';
import type { CatalogueItem, ItemRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';
import { mayEnter } from './clubs';
import { card, mayLook } from './users';

const catalogueItem = (record: ItemRecord) =>
  catalogue.find(record.categories[0] ?? '', record.thirdPartyId ?? '')?.item;

/** A user's item as the app reads it: what the catalogue says, and over it what the user did. */
export function itemView(record: ItemRecord) {
  const { userId: _, ...own } = record;
  const title = catalogueItem(record);
  const id = record.categories[0] === 'Books' && title ? title.id : record._id;
  return { ...title, ...own, id, itemInfoId: title?._id ?? record._id };
}

/** The same as others see it, with the person whose it is. */
export const postView = (world: World, record: ItemRecord) => ({
  ...itemView(record),
  sourceUser: card(world, record.userId),
});

/** Whether somebody may see what a user did with an item. One that was made for a group is that group's. */
export function maySeeItem(world: World, item: ItemRecord, viewer: UserRecord) {
  const owner = world.users.get(item.userId);
  if (!owner || owner === viewer) return owner === viewer;
  return !owner.deleted && mayLook(viewer, owner) && (!item.club || mayEnter(world, item.club, viewer));
}

export const itemsOf = (world: World, userId: string) => world.itemsByUser.get(userId);

export const isActedOn = (item: ItemRecord) =>
  Boolean(item.bookmarked || item.inProgress || item.doneIt || item.recommended || item.disliked || item.rating);

/** Whether its user says something about it. */
export const hasReview = ({ latestInsight }: ItemRecord) => Boolean(latestInsight && !latestInsight.archived);

/** The user's record of a title. */
export function ownRecord(world: World, userId: string, category: string, thirdPartyId: string | number) {
  const categories = categoriesOf(category);
  return world.itemsByTitle
    .get(String(thirdPartyId))
    .find((item) => item.userId === userId && categories.includes(item.categories[0] ?? ''));
}

/** An item of a list, an ask or a post: somebody's record, or just a title of the catalogue. */
export function anyItem(world: World, id: string): (CatalogueItem | ReturnType<typeof itemView>) | undefined {
  const record = world.items.get(id);
  return record ? itemView(record) : catalogue.get(id);
}

export function ownItem(world: World, userId: string, id: string): ItemRecord {
  const item = world.items.get(id);
  if (!item || item.userId !== userId) throw new Problem('This item is not yours.');
  return item;
}

/** Everybody's records of one title. */
export const recordsOf = (world: World, category: string, thirdPartyId: string) => {
  const categories = categoriesOf(category);
  return world.itemsByTitle.get(thirdPartyId).filter((item) => categories.includes(item.categories[0] ?? ''));
};
