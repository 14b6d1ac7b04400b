import type { Done } from '@/core/types';
import { session } from '@/session/session';
import { field, noop, wholeReply } from './callbacks';
import { request, type ReplyCallback, type Reply } from './CoreService';
import { promisedReply } from './promised';
import { route } from './route';
import type { ChatThread, NewThread, SentMessage } from './routes/liveEvents';

type Id = string | null | undefined;
type Shown = Record<string, unknown> | null | undefined;
type PostReply = Reply | { error: 'Missing data' | 'Invalid chat message' };

const CATEGORIES = ['Restaurants', 'Places', 'Books', 'Movies', 'Shows', 'Podcasts', 'Misc', 'Products'];
const isFilled = (value: unknown) => (typeof value === 'string' || Array.isArray(value)) && value.length > 0;

/** Chat threads and messages. Calls with missing arguments send nothing. */
export const ChatService = {
  leaveThread: (threadId: Id, done: ReplyCallback = noop) => {
    if (threadId) request.put(route('leaveChatThreadPath', { threadId }), {}, done);
  },

  deleteThread: (threadId: Id, done: ReplyCallback = noop) => {
    if (threadId) request.delete(route('archiveChatThreadPath', { threadId }), done);
  },

  addMembersToThread: (threadId: Id, members: string[] | null | undefined, done: ReplyCallback = noop) => {
    if (!threadId || !members?.length) return;
    request.put(route('addChatMembersPath', { threadId }), { members }, done);
  },

  editMessage: (messageId: Id, message: SentMessage | null | undefined, done: ReplyCallback = noop) => {
    if (messageId && message) request.put(route('chatMessagePath', { messageId }), { message }, done);
  },

  editSubject: (threadId: Id, subject: string | null | undefined, done: ReplyCallback = noop) => {
    if (threadId && subject) request.put(route('chatSubjectPath', { threadId }), { subject }, done);
  },

  deleteMessage: (messageId: Id, done: ReplyCallback = noop) => {
    if (messageId) request.delete(route('chatMessagePath', { messageId }), done);
  },

  getThreads: (done?: Done<ChatThread[]>) => {
    const { signedIn, userId } = session;
    if (signedIn) request.get(route('chatThreadsPath', { userId }), field('threads', done));
  },

  getThread: (threadId: Id, done: ReplyCallback = noop) => {
    if (threadId) request.get(route('chatThreadPath', { threadId }), done);
  },

  postMessage: (threadId: Id, message: SentMessage | null | undefined, done: (reply: PostReply) => void = noop) => {
    if (!threadId) return done({ error: 'Missing data' });
    if (!message || !ChatService.chatMessageIsValid(message)) return done({ error: 'Invalid chat message' });
    const body = { message: { from: session.userId, threadId, ...message } };
    request.post(route('sendChatMessagePath'), body, done);
  },

  /** Rejects with `{error}`. */
  postMessageV2: (threadId: Id, text: string, liveChatItem?: string) => {
    if (!threadId) return Promise.reject({ error: 'Missing data' });
    const url = route('chatThreadMessagesPath', { threadId });
    return promisedReply.create(url, { message: { text, liveChatItem } });
  },

  createThread: (members: string[] | null | undefined, done: ReplyCallback = noop) => {
    if (members) request.post(route('createChatThreadPath'), { thread: { owner: session.userId, members } }, done);
  },

  createThreadV2: (thread: NewThread, done?: Done<Reply<{ thread: ChatThread }>>) => {
    const owned = Object.assign(thread, { owner: session.userId });
    request.post(route('createChatThreadV2Path'), { thread: owned }, wholeReply(done));
  },

  /** Joins the thread that belongs to a live event or another object. Rejects with `{error}`. */
  joinChatThreadByBelongsTo: (belongsToId: string) => {
    return promisedReply.put(route('joinChatThreadPath', { belongsToId }), {});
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

  chatMessageIsValid: ({ text, images, appAttachment, appAttachmentType }: SentMessage) =>
    isFilled(text) || (Array.isArray(images) && isFilled(images)) || (!!appAttachment && isFilled(appAttachmentType)),
};
