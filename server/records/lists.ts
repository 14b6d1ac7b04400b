import type { Comment, Item, List, ListedItem, User } from '@/core/types';
import type { ListRecord, UserRecord } from '../data/types';
import { titleKey } from '../data/World';
import { Problem } from '../http/Problem';
import { clubCard } from './clubs';
import { commentView, threadOf } from './comments';
import { anyItem } from './items';
import { chosen } from './titles';
import { card, cards } from './users';
import type { VisibleWorld } from './visible';

/** Maximum number of users shown next to an item of a live list. */
const MAX_FACES = 10;

/** Maximum number of items on a list's card. The list's page loads all of them. */
const MAX_CARD_ITEMS = 20;

const SHOWN = [
  '_id',
  'title',
  'description',
  'imageURL',
  'url',
  'createDate',
  'lastUpdateDate',
  'isPrivate',
  'isSystemList',
  'migratedFrom',
  'hashtags',
  'mentions',
  'streamingService',
  'sponsoredCta',
  /** Contains the end date of a live list. */
  'meta',
] as const satisfies (keyof ListRecord & keyof List)[];

interface ListView extends List {
  categories: string[];
  owner: User;
}

/**
 * Returns the comments on an item in this list. `listTip` is the latest tip by the list's owner. `comments` contains
 * all comments and replies, mostly as ids, but includes `listTip` and deleted comments only if they have replies.
 */
function saidIn(world: VisibleWorld, list: ListRecord, itemId: string): Pick<ListedItem, 'listTip' | 'comments'> {
  const said = world.commentsBySubject.get(itemId);
  const tips = said.filter((comment) => comment.commentType === 'listTip' && comment.listId === list._id);
  const tip = tips.findLast(({ author, archived }) => author === list.owner && !archived);
  const others = said.filter(({ commentType, listId = list._id }) => commentType === 'item' && listId === list._id);
  const comments = [...tips, ...others].flatMap((comment): (Comment | string)[] => {
    const replies = world.commentsBySubject.get(comment._id).filter(({ archived }) => !archived);
    if (!replies.length && (comment === tip || comment.archived)) return [];
    // If a deleted comment has replies, return it as an object, so that the app can display the replies below it. The
    // app counts ids as comments, so don't return its id.
    return comment.archived ? [commentView(world, comment)] : [comment, ...replies].map(({ _id }) => _id);
  });
  return { listTip: tip ? commentView(world, tip) : null, comments };
}

/** Returns the first items of a long list, and the last one, whose picture is usually the list's cover. */
const sampleOf = (ids: readonly string[]) =>
  ids.length > MAX_CARD_ITEMS ? [...ids.slice(0, MAX_CARD_ITEMS - 1), ids.at(-1)!] : ids;

/** Returns some of the users who have rated a title. The viewer comes first, so that the app can say "you". */
function ratersOf(world: VisibleWorld, item: Item) {
  const key = titleKey(item);
  const own = world.itemsByUserAndKey.get(`${world.viewer?._id} ${key}`, ({ rating }) => Boolean(rating));
  const raters = new Set([...own, ...world.ratersByKey.first(key, MAX_FACES)].map(({ userId }) => userId));
  return cards(world, [...raters].slice(0, MAX_FACES));
}

/** Returns a list for the viewer, with a sample of its items for cards, or with all of them if `isWhole`. */
export function listView(world: VisibleWorld, list: ListRecord, isWhole = false): ListView {
  const ids = list.items.filter(world.isTitle);
  // The app sorts live lists by number of ratings, so it needs all items.
  const shown = isWhole || list.live ? ids : sampleOf(ids);
  const items = shown.flatMap((id) => anyItem(world, id) ?? []);
  return {
    ...chosen(list, SHOWN),
    likes: world.withoutBlockers(list.likes),
    followers: world.withoutBlockers(list.followers),
    id: list._id,
    categories: list.categories,
    itemsCount: ids.length,
    items: items.map((item): ListedItem => ({
      ...item,
      itemInfo: list.live ? item : undefined,
      totalRecommendations: list.live ? world.ratersOf(item) : item.totalRecommendations,
      userLikes: list.live ? ratersOf(world, item) : undefined,
      sourceUser: card(world, list.owner),
      ...saidIn(world, list, item._id),
    })),
    owner: card(world, list.owner),
    club: list.club ? clubCard(world, list.club) : null,
    appCollaborators: cards(world, list.appCollaborators),
    excludedUsers: list.owner === world.viewer?._id ? cards(world, list.excludedUsers) : [],
    totalUniqueUser: list.live ? world.ratersOfAny(items) : undefined,
    live: Boolean(list.live),
    sponsored: Boolean(list.sponsored),
    archived: Boolean(list.archived),
  };
}

export const fullList = (world: VisibleWorld, list: ListRecord): ListView => ({
  ...listView(world, list, true),
  comments: threadOf(world, 'list', list._id),
});

export const listInFeed = (world: VisibleWorld, list: ListRecord): ListView => ({
  ...listView(world, list),
  comments: threadOf(world, 'list', list._id),
});

/** Whether profiles and searches show a list to the viewer. Only its owner sees an empty one. */
export const isListedFor = ({ viewer }: VisibleWorld, { items, owner }: ListRecord) =>
  items.length > 0 || owner === viewer?._id;

export function findList(world: VisibleWorld, id: string) {
  const list = world.lists.get(id);
  if (!list) throw new Problem('This list does not exist, or it is private.');
  return list;
}

export function ownList(world: VisibleWorld, id: string, owner: UserRecord) {
  const list = findList(world, id);
  if (list.owner !== owner._id) throw new Problem('Only its owner can change this list.');
  return list;
}

export const newestFirst = <T extends { lastUpdateDate: string }>(records: T[]) =>
  [...records].sort((a, b) => (a.lastUpdateDate < b.lastUpdateDate ? 1 : a.lastUpdateDate > b.lastUpdateDate ? -1 : 0));
