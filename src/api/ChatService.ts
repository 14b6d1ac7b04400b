import type { Done } from '@/core/types';
import { session } from '@/session/session';
import { field, noop, promisedReply, wholeReply } from './callbacks';
import { request, type ReplyCallback, type Reply } from './CoreService';
import { address } from './route';

export interface ChatThread {
  _id: string;
  owner?: string;
  members?: string[];
  subject?: string;
  messages?: object[];
  /** Id and type of the thread's subject, such as "clubevent" for a live event. */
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
type PostReply = Reply | { error: 'Missing data' | 'Invalid chat message' };

const CATEGORIES = ['Restaurants', 'Places', 'Books', 'Movies', 'Shows', 'Podcasts', 'Misc', 'Products'];
const isFilled = (value: unknown) => (typeof value === 'string' || Array.isArray(value)) && value.length > 0;

/** Chat threads and messages. Calls with missing arguments do nothing. */
export const ChatService = {
  leaveThread: (threadId: Id, done: ReplyCallback = noop) => {
    if (threadId) request.put(address('/api/chat/leave/:threadId', { threadId }), {}, done);
  },

  deleteThread: (threadId: Id, done: ReplyCallback = noop) => {
    if (threadId) request.delete(address('/api/chat/archive/:threadId', { threadId }), done);
  },

  addMembersToThread: (threadId: Id, members: string[] | null | undefined, done: ReplyCallback = noop) => {
    if (!threadId || !members?.length) return;
    request.put(address('/api/chat/add/members/:threadId', { threadId }), { members }, done);
  },

  editMessage: (messageId: Id, message: ChatMessage | null | undefined, done: ReplyCallback = noop) => {
    if (messageId && message) request.put(address('/api/chat/message/:messageId', { messageId }), { message }, done);
  },

  /** The double slash is correct: the server registered the route this way. */
  editSubject: (threadId: Id, subject: string | null | undefined, done: ReplyCallback = noop) => {
    if (threadId && subject)
      request.put(address('/api//chat/change/subject/:threadId', { threadId }), { subject }, done);
  },

  deleteMessage: (messageId: Id, done: ReplyCallback = noop) => {
    if (messageId) request.delete(address('/api/chat/message/:messageId', { messageId }), done);
  },

  getThreads: (done?: Done<ChatThread[]>) => {
    const { signedIn, userId } = session;
    if (signedIn) request.get(address('/api/chat/list/threads/:userId', { userId }), field('threads', done));
  },

  getThread: (threadId: Id, done: ReplyCallback = noop) => {
    if (threadId) request.get(address('/api/chat/lookup/:threadId', { threadId }), done);
  },

  postMessage: (threadId: Id, message: ChatMessage | null | undefined, done: (reply: PostReply) => void = noop) => {
    if (!threadId) return done({ error: 'Missing data' });
    if (!message || !ChatService.chatMessageIsValid(message)) return done({ error: 'Invalid chat message' });
    const body = { message: { from: session.userId, threadId, ...message } };
    request.post(address('/api/chat/send/message'), body, done);
  },

  /** Rejects with the whole reply. */
  postMessageV2: (threadId: Id, text: string, liveChatItem?: string): Promise<Reply> => {
    if (!threadId) return Promise.reject({ error: 'Missing data' });
    const url = address('/api/v2/chat/thread/:threadId/messages', { threadId });
    return new Promise((resolve, reject) => {
      request.post<object>(url, { message: { text, liveChatItem } }, (reply) =>
        reply.error ? reject(reply) : resolve(reply),
      );
    });
  },

  createThread: (members: string[] | null | undefined, done: ReplyCallback = noop) => {
    if (members) request.post(address('/api/chat/thread'), { thread: { owner: session.userId, members } }, done);
  },

  createThreadV2: (thread: Partial<ChatThread>, done?: Done<Reply<{ thread: ChatThread }>>) => {
    const owned = Object.assign(thread, { owner: session.userId });
    request.post(address('/api/v2/chat/thread'), { thread: owned }, wholeReply(done));
  },

  /** Joins the thread that belongs to a live event or another object. Rejects with `{error}`. */
  joinChatThreadByBelongsTo: (belongsToId: string) => {
    const url = address('/api/v2/chat/thread/join/belongsTo/:belongsToId', { belongsToId });
    return promisedReply((callback: ReplyCallback<{ thread: ChatThread }>) => request.put(url, {}, callback));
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
