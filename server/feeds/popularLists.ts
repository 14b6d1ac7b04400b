import { belongs } from '../catalog/categories';
import type { ListRecord, UserRecord } from '../data/types';
import { newestFirst } from '../records/lists';
import { firstOf } from '../records/pages';
import { wants } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';
import { listsSavedLately } from '../today/trending';

const MAX_LISTS = 12;
const MIN_HOT_LISTS = 3;

/** Whether anyone could save the list. Users also see their own private lists and those of their private groups. */
export const isPublic = (world: VisibleWorld, { isPrivate, club }: ListRecord) =>
  !isPrivate && !(club && world.clubs.get(club)?.isPrivate);

const fits = (world: VisibleWorld, user: UserRecord, list: ListRecord, category?: string) =>
  !list.curated && list.items.length > 0 && belongs(list.categories, category) && wants(world, user, list);

/** Returns the most popular of these lists: first those that were saved lately, then those that were saved most often. */
export function mostPopular(world: VisibleWorld, user: UserRecord, lists: ListRecord[], category?: string) {
  const saved = listsSavedLately(world);
  const ranks = new Map(saved.map((list, at) => [list, at]));
  const rankOf = (list: ListRecord) => ranks.get(list) ?? saved.length;
  return newestFirst(lists.filter((list) => fits(world, user, list, category)))
    .sort((a, b) => rankOf(a) - rankOf(b) || b.followers.length - a.followers.length)
    .slice(0, MAX_LISTS);
}

/**
 * Returns the most popular of all public lists, in the same order. The user's own lists, those that they have saved and
 * those that pass `isElsewhere` come last.
 */
export function popularLists(
  world: VisibleWorld,
  user: UserRecord,
  category?: string,
  isElsewhere: (list: ListRecord) => boolean = () => false,
) {
  const saved = listsSavedLately(world);
  const isOld = (list: ListRecord) => list.owner === user._id || list.followers.includes(user._id) || isElsewhere(list);
  const popular = (old: boolean) => {
    const test = (list: ListRecord) =>
      isPublic(world, list) && isOld(list) === old && fits(world, user, list, category);
    const recent = new Set(firstOf(saved, MAX_LISTS, test));
    const others = world.mostSavedLists(undefined, (list) => !recent.has(list) && test(list));
    return recent.size < MAX_LISTS ? [...recent, ...firstOf(others, MAX_LISTS - recent.size)] : [...recent];
  };
  const fresh = popular(false);
  return fresh.length < MAX_LISTS ? firstOf([...fresh, ...popular(true)], MAX_LISTS) : fresh;
}

/** Returns the most popular lists of well-known users, except for those that the user has saved. */
export function expertLists(world: VisibleWorld, user: UserRecord, category?: string) {
  const isNew = (list: ListRecord) => !list.followers.includes(user._id) && isPublic(world, list);
  const experts = world.users.where((one) => Boolean(one.status) && one !== user);
  const lists = experts.flatMap(({ _id }) => world.listsByOwner.get(_id, isNew));
  return mostPopular(world, user, lists, category);
}

/**
 * Returns popular lists without those of well-known users, which have their own band on the same page, unless there are
 * hardly any others.
 */
export function hotLists(world: VisibleWorld, user: UserRecord, category?: string) {
  const isByExpert = ({ owner }: ListRecord) => !!world.users.get(owner)?.status;
  const found = popularLists(world, user, category, isByExpert);
  const byOthers = found.filter((list) => !isByExpert(list));
  return byOthers.length < MIN_HOT_LISTS ? found : byOthers;
}

/** Returns popular lists to show below the bands of a category, first those that the bands leave out. */
export function furtherLists(world: VisibleWorld, user: UserRecord, category?: string) {
  const inBands = new Set([...hotLists(world, user, category), ...expertLists(world, user, category)]);
  return popularLists(world, user, category, (list) => inBands.has(list));
}
