import type { ThreadMessage, ChatThread } from '@/api/routes/liveEvents';
import { newId } from '../data/ids';
import type { ChatRecord, ThreadRecord } from '../data/liveTypes';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';
import { chosen, titleIn } from './titles';
import { card, cards } from './users';
import { visibleTo, type VisibleWorld } from './visible';

/** Returns a message in the same form for every member, because it is pushed to all of them at once. */
export function chatView(world: World, message: ChatRecord, everybody = visibleTo(world, null)): ThreadMessage {
  const author = card(everybody, message.author);
  return {
    ...chosen(message, ['_id', 'chatThread', 'text', 'images', 'appAttachment', 'appAttachmentType', 'createDate']),
    from: message.author,
    author,
    senderDisplayName: author.firstName,
    liveChatItem: message.liveChatItem ? titleIn(world, message.liveChatItem) : undefined,
  };
}

export function threadView(world: World, thread: ThreadRecord): ChatThread {
  const everybody = visibleTo(world, null);
  return {
    ...chosen(thread, ['_id', 'owner', 'subject', 'belongsTo', 'belongsToType', 'createDate', 'lastUpdateDate']),
    members: cards(everybody, thread.members),
    messages: world.chatsByThread.get(thread._id).map((message) => chatView(world, message, everybody)),
  };
}

export function makeThread(world: World, owner: string, given: Partial<ThreadRecord>) {
  const now = new Date().toISOString();
  const members = [...new Set([owner, ...(given.members ?? [])])].filter((id) => world.users.has(id));
  const fresh = { _id: newId(), owner, subject: '', createDate: now, lastUpdateDate: now };
  return world.threads.add({ ...fresh, ...given, members });
}

export function findThread(world: VisibleWorld, id: string) {
  const thread = world.threads.get(id);
  if (!thread) throw new Problem('This conversation does not exist.');
  return thread;
}

export function othersInThread(world: World, threadId: string, userId: string) {
  const members = world.threads.get(threadId)?.members ?? [];
  return members.includes(userId) ? members.filter((id) => id !== userId) : [];
}
