import { catalog } from '../catalog/catalog';
import { assign } from '../data/assign';
import { forget } from '../data/forget';
import type { ItemRecord, UserRecord } from '../data/types';
import { handlesOf, type World } from '../data/World';
import { checked } from '../http/read';
import { endEvent, leaveEvent } from '../live/EventRooms';
import { itemsOf, ownRecord } from '../records/items';
import { FACTS } from '../records/itemWrites';
import { newItem } from '../records/newItem';
import type { Service } from '../Service';
import { retireHandle } from './rules';

/** Replaces the deleted user's id in records that are kept. */
const NOBODY = '';

/** Empties the user's comments that others have replied to, because deleting them would also delete the replies. */
function emptyAnsweredComments(world: World, userId: string) {
  const replies = world.comments.where(({ commentType, author }) => commentType === 'reply' && author !== userId);
  const answered = new Set(replies.map(({ on }) => on));
  for (const comment of world.comments.where(({ _id, author }) => author === userId && answered.has(_id))) {
    const empty = { comment: '', mentions: [], imageURLs: [], likes: [], isInsight: false, archived: true };
    assign(comment, { author: NOBODY, ...empty });
    delete comment.attachment;
  }
}

/**
 * Gives the user's groups and threads to the member who joined first. Returns those in which the user is the only
 * member.
 */
function handOver(world: World, userId: string) {
  const { clubs, groups, threads } = world;
  const owned = [...clubs.all(), ...groups.all(), ...threads.all()].filter(({ owner }) => owner === userId);
  return owned.filter((group) => {
    const next = group.members.find((id) => id !== userId && world.users.has(id));
    if (next) group.owner = next;
    return !next;
  });
}

/**
 * If former members have posted in a group, empties and archives the group instead of deleting it, because their posts
 * still refer to it. Returns whether it did so.
 */
function keepClosed(world: World, userId: string, groupId: string) {
  const { clubs, lists, asks, items, discussions, posts, events } = world;
  const club = clubs.get(groupId);
  const isOthers = (record: { club?: string; owner?: unknown; userId?: unknown }) =>
    record.club === groupId && (record.owner ?? record.userId) !== userId;
  if (!club || ![lists, asks, items, discussions, posts, events].some((table) => table.all().some(isOthers)))
    return false;
  const { _id, category, isPrivate, createDate, left, removed } = club;
  const empty = { name: '', description: '', owner: NOBODY, members: [], hashtags: [], invited: [], shareName: '' };
  clubs.add({ _id, category, isPrivate, createDate, left, removed, ...empty, archived: true });
  return true;
}

/**
 * Attributes each of the user's suggestions to the first other user who voted for it, so that it isn't deleted with the
 * account.
 */
function handOnSuggestions(world: World, userId: string) {
  for (const one of world.suggestions.where(({ suggestedBy }) => suggestedBy === userId)) {
    const next = one.likes.find((id) => id !== userId && world.users.has(id));
    if (next) one.suggestedBy = next;
  }
}

/**
 * The fields that may contain another user's items. Each row names the table, the field with the record's owner, and
 * the field with the item ids.
 */
const SHOWN = [
  ['lists', 'owner', 'items'],
  ['shares', 'owner', 'items'],
  ['events', 'owner', 'attachments'],
  ['events', 'owner', 'liveChatItems'],
  ['discussions', 'owner', 'attachment'],
  ['chats', 'author', 'liveChatItem'],
  ['suggestions', 'suggestedBy', 'item'],
] as const;

/** Replaces the user's items in other users' records, such as lists, with items for the same titles. */
function replaceTitles(world: World, userId: string) {
  const own = new Map(itemsOf(world, userId).map((item) => [item._id, item]));
  const titleFor = (id: string, viewer: string) => {
    const item = own.get(id);
    return item ? sameTitle(world, item, viewer) : id;
  };
  for (const [table, by, field] of SHOWN)
    for (const record of world[table].all() as unknown as Record<string, string | string[] | undefined>[]) {
      const [user, shown] = [record[by] as string, record[field]];
      if (user === userId || ![shown].flat().some((id) => own.has(id ?? ''))) continue;
      record[field] = Array.isArray(shown) ? shown.map((id) => titleFor(id, user)) : titleFor(shown!, user);
    }
  for (const tip of world.comments.where(({ commentType }) => commentType === 'listTip'))
    if (own.has(tip.on)) tip.on = titleFor(tip.on, world.lists.get(tip.listId ?? '')?.owner ?? userId);
}

/**
 * Returns the id of the item that replaces a deleted one in a record that belongs to `userId`: this user's own item for
 * the same title, the catalog's, or else a new copy.
 */
function sameTitle(world: World, item: ItemRecord, userId: string) {
  const { categories, thirdPartyId = '', thirdPartyProvider } = item;
  const [category = ''] = categories;
  const known = ownRecord(world, userId, category, thirdPartyId) ?? catalog.find(category, thirdPartyId)?.item;
  const copy = () => newItem({ userId, categories, thirdPartyId, thirdPartyProvider, ...checked(item, FACTS) });
  return (known ?? world.items.add(copy()))._id;
}

/**
 * Returns a function that removes the "@" from mentions of these usernames, because the mentions would link to missing
 * profiles.
 */
function withoutMentions(handles: string[]) {
  const names = handles.join('|').replace(/\./g, '\\.');
  const mention = new RegExp(`(?<![\\w.-])@(?=(${names})(?![\\w-]|\\.\\w))`, 'gi');
  return (text: string) => (text.includes('@') ? text.replace(mention, '') : text);
}

/** Deletes an account and its content. Keeps what belongs to other users, such as replies to a deleted comment. */
export async function deleteAccount(service: Service, user: UserRecord) {
  const { world, storage, uploads } = service;
  const { _id } = user;
  // Hide the user immediately. If the service stops before everything is deleted, the next start finishes the deletion.
  user.deleted = true;
  await storage.saved();
  for (const event of world.events.all())
    if (event.owner !== _id) leaveEvent(service, event, _id);
    else if (!event.ended) endEvent(service, event);

  emptyAnsweredComments(world, _id);
  handOnSuggestions(world, _id);
  replaceTitles(world, _id);
  const left = handOver(world, _id).flatMap((group) => (keepClosed(world, _id, group._id) ? [] : group._id));
  const pictures = world.pictures.where(({ owner }) => owner === _id).map((picture) => picture._id);
  const answers = [...world.answers.keys()].filter((id) => id.startsWith(`${_id} `));
  for (const session of world.sessionsByUser.get(_id)) session.userId = NOBODY;
  service.closeEnded();
  const handles = handlesOf(user);
  for (const handle of handles) retireHandle(world, handle);
  await forget(world, [_id, ...answers, ...left], withoutMentions(handles));
  service.repeats.forgetSignIns(_id);

  await storage.saved();
  for (const picture of pictures) uploads.delete(picture);
}
