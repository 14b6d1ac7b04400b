import { newId } from '../data/ids';
import type { ChatRecord, ThreadRecord } from '../data/liveTypes';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';
import { isInRoom } from './events';
import { anyItem } from './items';
import { card, cards } from './users';

export const chatView = (world: World, message: ChatRecord) => ({
  ...message,
  from: message.author,
  author: card(world, message.author),
  senderDisplayName: card(world, message.author).firstName,
  liveChatItem: message.liveChatItem ? anyItem(world, message.liveChatItem) : undefined,
});

const messagesOf = (world: World, threadId: string) =>
  world.chatsByThread.get(threadId).map((message) => chatView(world, message));

export const threadView = (world: World, thread: ThreadRecord) => ({
  ...thread,
  members: cards(world, thread.members),
  messages: messagesOf(world, thread._id),
});

export function makeThread(world: World, owner: string, given: Partial<ThreadRecord>) {
  const now = new Date().toISOString();
  const members = [...new Set([owner, ...(given.members ?? [])])].filter((id) => world.users.has(id));
  const fresh = { _id: newId(), owner, subject: '', createDate: now, lastUpdateDate: now };
  return world.threads.add({ ...fresh, ...given, members });
}

/** A thread that the user may read: his own, or that of a live event while he is in it. */
export function findThread(world: World, id: string, user: UserRecord) {
  const thread = world.threads.get(id);
  const event = world.events.get(thread?.belongsTo ?? '');
  if (!thread || !(event ? isInRoom(event, user._id) : thread.members.includes(user._id)))
    throw new Problem('This conversation does not exist.');
  return thread;
}

export function othersInThread(world: World, threadId: string, userId: string) {
  const members = world.threads.get(threadId)?.members ?? [];
  return members.includes(userId) ? members.filter((id) => id !== userId) : [];
}
