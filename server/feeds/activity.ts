import type { FeedEntry, PlacedEntry } from '@/core/types';
import { groupName } from '../catalog/categories';
import type { AskRecord, DiscussionRecord, ItemRecord, ListRecord, PostRecord, UserRecord } from '../data/types';
import { askView } from '../records/asks';
import { clubPostView } from '../records/clubPosts';
import { threadOf } from '../records/comments';
import { discussionView } from '../records/discussions';
import { actionDateOf, itemsOf, latestFirst, postView } from '../records/items';
import { hasReview, isActedOn } from '../records/itemState';
import { listInFeed } from '../records/lists';
import { preferencesOf, wantsOnPage } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';

/** `show` builds the displayed record. It is called only for entries on the requested page. */
type Kind<E = Exclude<FeedEntry, PlacedEntry>> = E extends {
  type: infer Type;
  subType?: infer SubType;
  source: infer Source;
}
  ? { type: Type; subType?: SubType; show(): Source }
  : never;
export type Entry = Kind & {
  _id: string;
  date: string;
  owner: string;
  categories: string[];
  club?: string;
};

const BUNDLE_DAYS = 7;
export const MIN_BUNDLE_SIZE = 2;
const DAY_MS = 86_400_000;

export const itemSource = (world: VisibleWorld, item: ItemRecord) => ({
  ...postView(world, item),
  comments: threadOf(world, 'item', item._id),
});

const postEntry = (world: VisibleWorld, post: PostRecord): Entry => ({
  _id: post._id,
  type: 'item',
  subType: 'post',
  club: post.club,
  date: post.lastUpdateDate,
  owner: post.owner,
  categories: world.titleIn(post.item)?.categories ?? [],
  show: () => clubPostView(world, post),
});

export const itemEntry = (world: VisibleWorld, item: ItemRecord): Entry => ({
  _id: item._id,
  type: 'item',
  club: item.club,
  date: actionDateOf(item),
  owner: item.userId,
  categories: item.categories,
  show: () => itemSource(world, item),
});

const listEntry = (world: VisibleWorld, list: ListRecord): Entry => ({
  _id: list._id,
  type: 'list',
  date: list.actionDate ?? list.lastUpdateDate,
  owner: list.owner,
  categories: list.categories,
  club: list.club,
  show: () => listInFeed(world, list),
});

const askEntry = (world: VisibleWorld, ask: AskRecord): Entry => ({
  _id: ask._id,
  type: 'ask',
  date: ask.createDate,
  owner: ask.owner,
  categories: ask.categories,
  club: ask.club,
  show: () => askView(world, ask),
});

const discussionEntry = (world: VisibleWorld, one: DiscussionRecord): Entry => ({
  _id: one._id,
  type: 'discussion',
  date: one.createDate,
  owner: one.owner,
  categories: [one.category],
  club: one.club,
  show: () => discussionView(world, one),
});

/**
 * Whether the user has recommended or reviewed the item. Titles that were only picked during onboarding don't count.
 */
const isTold = (item: ItemRecord) => isActedOn(item) && (Boolean(item.recommended && item.doneIt) || hasReview(item));

/**
 * Returns the latest group post that shows the item to the viewer. If its owner has written a review, only a post with
 * that review counts.
 */
export function groupPostOf(world: VisibleWorld, item: ItemRecord) {
  const review = hasReview(item) && item.latestInsight?.commentId;
  return world.postsByItem.get(item._id).findLast((post) => !review || post.review === review);
}

/** Whether an item gets its own feed entry. */
export const isPost = (world: VisibleWorld, item: ItemRecord) =>
  isTold(item) && !world.isPostDeleted(item) && !groupPostOf(world, item);

const isShown = (list: ListRecord) => !list.curated && list.items.length > 0;

function* mapped<T>(records: Iterable<T>, entryOf: (record: T) => Entry) {
  for (const record of records) yield entryOf(record);
}

/**
 * Returns the feed entry that shows an item, post, list or discussion, or undefined if there is none. For an item, it
 * may be a group's post.
 */
export function entryOf(world: VisibleWorld, id: string): Entry | undefined {
  const [item, list] = [world.items.get(id), world.lists.get(id)];
  if (item && isPost(world, item)) return itemEntry(world, item);
  const post = item ? groupPostOf(world, item) : world.posts.get(id);
  if (post) return postEntry(world, post);
  if (list) return isShown(list) ? listEntry(world, list) : undefined;
  const discussion = world.discussions.get(id);
  return discussion && discussionEntry(world, discussion);
}

/** Merges several sequences of entries into one. All are sorted newest first. */
export function* merged(kinds: Iterable<Entry>[]): Generator<Entry> {
  const rows = kinds.map((entries) => entries[Symbol.iterator]());
  const heads = rows.map((row) => row.next());
  for (;;) {
    let newest = -1;
    heads.forEach(({ done, value }, at) => {
      if (!done && (newest < 0 || value.date > (heads[newest]!.value as Entry).date)) newest = at;
    });
    if (newest < 0) return;
    yield heads[newest]!.value as Entry;
    heads[newest] = rows[newest]!.next();
  }
}

function grouped<T>(all: T[], keyOf: (one: T) => string) {
  const groups = new Map<string, T[]>();
  for (const one of all) {
    const key = keyOf(one);
    const group = groups.get(key);
    if (group) group.push(one);
    else groups.set(key, [one]);
  }
  return groups;
}

/**
 * Groups a user's titles by category and week. Includes only titles that pass the test, have no review and weren't
 * created for a club. Returns the group of each title, newest title first, without groups of one.
 */
export function markedTogether(world: VisibleWorld, userId: string, test: (item: ItemRecord) => boolean) {
  const silent = latestFirst(itemsOf(world, userId).filter((item) => !hasReview(item) && !item.club && test(item)));
  const week = (item: ItemRecord) => Math.floor((Date.now() - Date.parse(actionDateOf(item))) / (BUNDLE_DAYS * DAY_MS));
  const groups = grouped(silent, (item) => `${userId}/${groupName(item.categories[0] ?? '')}/${week(item)}`);
  const bundles = new Map<string, { key: string; items: ItemRecord[] }>();
  for (const [key, items] of groups)
    if (items.length >= MIN_BUNDLE_SIZE) for (const { _id } of items) bundles.set(_id, { key, items });
  return bundles;
}

/**
 * Yields the entries for items. If a user likes several titles of a category in one week without reviewing them, yields
 * only the latest, so that they don't fill the feed.
 */
function* itemPosts(world: VisibleWorld, before: string) {
  const known = new Map<string, ReturnType<typeof markedTogether>>();
  const test = (item: ItemRecord) => isPost(world, item);
  for (const item of world.newestItems(before, test)) {
    const bundles = known.get(item.userId) ?? markedTogether(world, item.userId, test);
    known.set(item.userId, bundles);
    const latest = bundles.get(item._id)?.items[0] ?? item;
    if (latest._id === item._id) yield itemEntry(world, item);
  }
}

/**
 * Returns all kinds of posts from before a date, newest first. `people` limits them to posts by these users, but doesn't
 * filter `items`, the entries for items: the caller has to do that. Without `people`, leaves out private lists, because
 * the viewer would think that everyone sees theirs. The result is a generator, so that only the records of the requested
 * page are read.
 */
export function posts(world: VisibleWorld, before: string, people?: Set<string>, items = itemPosts(world, before)) {
  const isBy = ({ owner }: { owner: string }) => !people || people.has(owner);
  return merged([
    mapped(world.newestPosts(before, isBy), (post) => postEntry(world, post)),
    items,
    mapped(
      world.newestLists(before, (list) => isBy(list) && isShown(list) && (!!people || !list.isPrivate)),
      (list) => listEntry(world, list),
    ),
    mapped(world.newestAsks(before, isBy), (ask) => askEntry(world, ask)),
    mapped(world.newestDiscussions(before, isBy), (one) => discussionEntry(world, one)),
  ]);
}

/** Returns a user's posts, unsorted. Leaves out those that the viewer has hidden. Mutes don't apply on profiles. */
export const postsBy = (world: VisibleWorld, user: UserRecord, userId: string) =>
  [
    ...world.postsByOwner.get(userId).map((post) => postEntry(world, post)),
    ...itemsOf(world, userId)
      .filter((item) => isPost(world, item))
      .map((item) => itemEntry(world, item)),
    ...world.listsByOwner.get(userId).flatMap((list) => (isShown(list) ? listEntry(world, list) : [])),
    ...world.asksByOwner.get(userId).map((ask) => askEntry(world, ask)),
    ...world.discussionsByOwner.get(userId).map((one) => discussionEntry(world, one)),
  ].filter(({ _id }) => userId === user._id || !preferencesOf(user).hiddenPosts.includes(_id));

/** Returns a group's posts, unsorted. Leaves out hidden ones, and those by people whom the viewer has muted. */
export const postsIn = (world: VisibleWorld, user: UserRecord, clubId: string) =>
  [
    ...world.postsByClub.get(clubId).map((post) => postEntry(world, post)),
    ...world.listsByClub.get(clubId).flatMap((list) => (isShown(list) ? listEntry(world, list) : [])),
    ...world.asksByClub.get(clubId).map((ask) => askEntry(world, ask)),
    ...world.discussionsByClub.get(clubId).map((one) => discussionEntry(world, one)),
  ].filter((entry) => wantsOnPage(world, user, entry));

/** Converts an entry for the response. Some screens read the record as `source`, others as `entry`. */
export function shown({ _id, type, subType, show }: Entry) {
  const record = show();
  return { _id, type, ...(subType && { subType }), source: record, entry: record } as FeedEntry;
}
