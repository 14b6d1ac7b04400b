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

/**
 * Whether the user wants to see a record. Always true for their own. Otherwise false if they have hidden it or muted
 * its category or owner, or if the user or the owner has blocked the other.
 */
export function wants(
  world: VisibleWorld,
  user: UserRecord,
  post: { _id: string; owner?: string; categories: string[] },
) {
  const { hiddenPosts, mutedUsers, mutedCategories, mutedUsersByCategory } = preferencesOf(user);
  const filed = new Set(post.categories.flatMap(together));
  const covers = (category: string) => categoriesOf(category).some((one) => filed.has(one));
  if (post.owner === user._id) return true;
  if (hiddenPosts.includes(post._id) || mutedCategories.some(covers)) return false;
  if (!post.owner) return true;
  const owner = world.users.get(post.owner);
  if (!owner || mutedUsers.includes(owner._id) || isBlocked(owner, user)) return false;
  return !mutedUsersByCategory.some((pair) => pair.user === owner._id && covers(pair.category));
}

/**
 * Like `wants`, but for the page of a title or group. Muted categories don't apply there, because the user opened it.
 */
export const wantsOnPage = (world: VisibleWorld, user: UserRecord, { _id, owner }: { _id: string; owner?: string }) =>
  wants(world, user, { _id, owner, categories: [] });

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
