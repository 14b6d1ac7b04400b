import { categoriesOf, together } from '../catalog/categories';
import type { CatalogItem, Preferences, UserRecord } from '../data/types';
import { isBlocked, type VisibleWorld } from './visible';

const NONE: Preferences = {
  hiddenPosts: [],
  mutedUsers: [],
  mutedCategories: [],
  mutedUsersByCategory: [],
  dismissedItems: [],
  excludedServices: [],
};
export const preferencesOf = (user: UserRecord) => user.contentPreferences ?? NONE;

/** Whether a record with these categories belongs to a muted category. Movies and shows count as one. */
const isIn = (categories: string[], muted: string) =>
  categories.flatMap(together).some((one) => categoriesOf(muted).includes(one));

interface Post {
  _id: string;
  owner?: string;
  categories?: string[];
}

/**
 * Whether the user wants to see a record, regardless of muted categories: these don't apply on the page of a title or
 * group, for example, because the user opened it. Always true for their own records. Otherwise false if they have
 * hidden it or muted its owner, even if only for this category, or if the user or the owner has blocked the other.
 */
export function wantsOnPage(world: VisibleWorld, user: UserRecord, { _id, owner: ownerId, categories = [] }: Post) {
  if (ownerId === user._id) return true;
  const { hiddenPosts, mutedUsers, mutedUsersByCategory } = preferencesOf(user);
  if (hiddenPosts.includes(_id)) return false;
  if (!ownerId) return true;
  const owner = world.users.get(ownerId);
  if (!owner || mutedUsers.includes(ownerId) || isBlocked(owner, user)) return false;
  return !mutedUsersByCategory.some((pair) => pair.user === ownerId && isIn(categories, pair.category));
}

/** Like `wantsOnPage`, but also false if the user has muted the record's category. Use this for feeds. */
export const wants = (world: VisibleWorld, user: UserRecord, post: Post & { categories: string[] }) =>
  wantsOnPage(world, user, post) &&
  (post.owner === user._id || !preferencesOf(user).mutedCategories.some((muted) => isIn(post.categories, muted)));

export const dismissKey = (category: string, thirdPartyId: string | number) =>
  `${categoriesOf(category)[0]}/${thirdPartyId}`;

export function dismissedOf(user: UserRecord) {
  const byCategory: Record<string, string[]> = {};
  for (const key of preferencesOf(user).dismissedItems) {
    const end = key.indexOf('/');
    (byCategory[key.slice(0, end)] ??= []).push(key.slice(end + 1));
  }
  return byCategory;
}

export const isDismissed = (user: UserRecord, item: CatalogItem) =>
  preferencesOf(user).dismissedItems.includes(dismissKey(item.categories[0] ?? '', item.thirdPartyId));

/** Whether to suggest a title to the user: false if they have dismissed or hidden it, or muted its category. */
export const wantsTitle = (world: VisibleWorld, user: UserRecord, item: CatalogItem) =>
  !isDismissed(user, item) && wants(world, user, item);
