import type { Done } from '@/core/types';
import { session } from '@/session/session';
import { field, nobody, promisedReply, whole } from './answers';
import { request, type Answer, type Reply } from './CoreService';
import { address } from './route';

export interface ChatThread {
  _id: string;
  owner?: string;
  members?: string[];
  subject?: string;
  messages?: object[];
  /** What the thread is about: its id and kind, "clubevent" for a live event. */
  belongsTo?: string;
  belongsToType?: string;
}

export interface ChatMessage {
  text?: string;
  images?: unknown[];
  appAttachment?: object;
  appAttachmentType?: string;
  from?: string;
  threadId?: string;
}

type Id = string | null | undefined;
type Shown = Record<string, unknown> | null | undefined;

const CATEGORIES = ['Restaurants', 'Places', 'Books', 'Movies', 'Shows', 'Podcasts', 'Misc', 'Products'];
const isFilled = (value: unknown) => (typeof value === 'string' || Array.isArray(value)) && value.length > 0;

/** Chat threads and their messages. A call without what it needs does nothing. */
export const ChatService = {
  leaveThread: (threadId: Id, done: Answer = nobody) => {
    if (threadId) request.put(address('/api/chat/leave/:threadId', { threadId }), {}, done);
  },

  deleteThread: (threadId: Id, done: Answer = nobody) => {
    if (threadId) request.delete(address('/api/chat/archive/:threadId', { threadId }), done);
  },

  addMembersToThread: (threadId: Id, members: string[] | null | undefined, done: Answer = nobody) => {
    if (!threadId || !members?.length) return;
    request.put(address('/api/chat/add/members/:threadId', { threadId }), { members }, done);
  },

  editMessage: (messageId: Id, message: ChatMessage | null | undefined, done: Answer = nobody) => {
    if (messageId && message) request.put(address('/api/chat/message/:messageId', { messageId }), { message }, done);
  },

  /** The server knows this address with both slashes. */
  editSubject: (threadId: Id, subject: string | null | undefined, done: Answer = nobody) => {
    if (threadId && subject)
      request.put(address('/api//chat/change/subject/:threadId', { threadId }), { subject }, done);
  },

  deleteMessage: (messageId: Id, done: Answer = nobody) => {
    if (messageId) request.delete(address('/api/chat/message/:messageId', { messageId }), done);
  },

  getThreads: (done?: Done<ChatThread[]>) => {
    const { signedIn, userId } = session;
    if (signedIn) request.get(address('/api/chat/list/threads/:userId', { userId }), field('threads', done));
  },

  getThread: (threadId: Id, done: Answer = nobody) => {
    if (threadId) request.get(address('/api/chat/lookup/:threadId', { threadId }), done);
  },

  postMessage: (threadId: Id, message: ChatMessage | null | undefined, done: Answer = nobody) => {
    if (!threadId) return done({ error: 'Missing data' });
    if (!message || !ChatService.chatMessageIsValid(message)) return done({ error: 'Invalid chat message' });
    const body = { message: { from: session.userId, threadId, ...message } };
    request.post(address('/api/chat/send/message'), body, done);
  },

  /** Fails with the whole reply. */
  postMessageV2: (threadId: Id, text: string, liveChatItem?: string): Promise<Reply> => {
    if (!threadId) return Promise.reject({ error: 'Missing data' });
    const url = address('/api/v2/chat/thread/:threadId/messages', { threadId });
    return new Promise((resolve, reject) => {
      request.post(url, { message: { text, liveChatItem } }, (reply) => (reply.error ? reject(reply) : resolve(reply)));
    });
  },

  createThread: (members: string[] | null | undefined, done: Answer = nobody) => {
    if (members) request.post(address('/api/chat/thread'), { thread: { owner: session.userId, members } }, done);
  },

  createThreadV2: (thread: Partial<ChatThread>, done?: Done<Reply<{ thread: ChatThread }>>) => {
    const owned = Object.assign(thread, { owner: session.userId });
    request.post(address('/api/v2/chat/thread'), { thread: owned }, whole(done));
  },

  /** Enters the thread of a live event or the like. Fails with `{error}`. */
  joinChatThreadByBelongsTo: (belongsToId: string) => {
    const url = address('/api/v2/chat/thread/join/belongsTo/:belongsToId', { belongsToId });
    return promisedReply((answer: Answer<{ thread: ChatThread }>) => request.put(url, {}, answer));
  },

  messageAttachmentTypes: () => ({
    USER: 'user',
    LIST: 'list',
    ITEM: 'item',
    COMMENT: 'comment',
    ASK: 'ask',
    SUGGESTION: 'suggestion',
    RESTAURANTS: 'restaurants',
    PLACES: 'places',
    BOOKS: 'books',
    MOVIES: 'movies',
    SHOWS: 'shows',
    PODCASTS: 'podcasts',
    MISC: 'misc',
  }),

  categoryFromAttachmentType: (type?: string) => CATEGORIES.find((category) => category.toLowerCase() === type),

  isItem: (object: Shown) => !!object?.thirdPartyId && Array.isArray(object.categories) && isFilled(object.categories),
  isUser: (object: Shown) => isFilled(object?.firstName) || isFilled(object?.handle),
  isAsk: (object: Shown) => isFilled(object?.askText),
  isList: (object: Shown) => !!object && Object.hasOwn(object, 'isSystemList'),

  chatMessageIsValid: ({ text, images, appAttachment, appAttachmentType }: ChatMessage) =>
    isFilled(text) || (Array.isArray(images) && isFilled(images)) || (!!appAttachment && isFilled(appAttachmentType)),
};
