import { catalogue } from '../catalogue/catalogue';
import { assign } from '../data/assign';
import { forget } from '../data/forget';
import type { ItemRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { checked } from '../http/read';
import { endEvent, leaveEvent } from '../live/EventRooms';
import { itemsOf, ownRecord } from '../records/items';
import { FACTS } from '../records/itemWrites';
import { newItem } from '../records/newItem';
import type { Service } from '../Service';
import { retireHandle } from './rules';

/** Stands for the user in what has to stay for the others' sake. */
const NOBODY = '';

/** Keeps a comment's place while others have replied to it. */
function emptyAnsweredComments(world: World, userId: string) {
  const replies = world.comments.where(({ commentType, author }) => commentType === 'reply' && author !== userId);
  const answered = new Set(replies.map(({ on }) => on));
  for (const comment of world.comments.where(({ _id, author }) => author === userId && answered.has(_id))) {
    const empty = { comment: '', mentions: [], imageURLs: [], likes: [], isInsight: false, archived: true };
    assign(comment, { author: NOBODY, ...empty });
    delete comment.attachment;
  }
}

/** Passes groups and conversations on to the member who has been there longest. Returns those without another member. */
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
 * Empties a group that still holds something by a former member, who may have shown it to this group only. Returns
 * whether it does.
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

/** A suggestion that others have voted for becomes that of the first of them. */
function handOnSuggestions(world: World, userId: string) {
  for (const one of world.suggestions.where(({ suggestedBy }) => suggestedBy === userId)) {
    const next = one.likes.find((id) => id !== userId && world.users.has(id));
    if (next) one.suggestedBy = next;
  }
}

/** Where people show titles, and the field that says who. The titles may be records of this user. */
const SHOWN = [
  ['lists', 'owner', 'items'],
  ['shares', 'owner', 'items'],
  ['events', 'owner', 'attachments'],
  ['events', 'owner', 'liveChatItems'],
  ['discussions', 'owner', 'attachment'],
  ['chats', 'author', 'liveChatItem'],
  ['suggestions', 'suggestedBy', 'item'],
] as const;

/** Replaces the user's own records of titles in what others show. */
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

/** The title as somebody else has it, or as the catalogue does. One that only this user described is copied. */
function sameTitle(world: World, item: ItemRecord, userId: string) {
  const { categories, thirdPartyId = '', thirdPartyProvider } = item;
  const [category = ''] = categories;
  const known = ownRecord(world, userId, category, thirdPartyId) ?? catalogue.find(category, thirdPartyId)?.item;
  const copy = () => newItem({ userId, categories, thirdPartyId, thirdPartyProvider, ...checked(item, FACTS) });
  return (known ?? world.items.add(copy()))._id;
}

/** Removes the "@" from mentions of a username, which would link to a profile that doesn't exist. */
function withoutMentions(handle: string) {
  const mention = new RegExp(`(?<![\\w.-])@(?=${handle.replace(/\./g, '\\.')}(?![\\w-]|\\.\\w))`, 'gi');
  return (text: string) => (text.includes('@') ? text.replace(mention, '') : text);
}

/** Removes an account with everything that its user has made. What others made stays whole. */
export async function deleteAccount(service: Service, user: UserRecord) {
  const { world, storage, uploads } = service;
  const { _id, handle } = user;
  // From now on nobody sees them, and if the service ends before all is deleted, it goes on at the next start.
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
  retireHandle(world, handle);
  await forget(world, [_id, ...answers, ...left], withoutMentions(handle));
  service.repeats.forgetSignIns(_id);

  await storage.saved();
  for (const picture of pictures) uploads.delete(picture);
}
