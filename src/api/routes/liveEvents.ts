import type { ClubEvent, Item, User } from '@/core/types';
import type { Confirmed, EndpointsOf } from '../endpoints';

export const liveEventsRoutes = {
  rtcPath: '/api/rtc',
  rtcTokenPath: '/api/rtc/token',
  rtcRenewTokenPath: '/api/rtc/token/:acsId',
  rtcJoinPath: '/api/rtc/join/:clubEventId',
  chatPath: '/api/chatty',
  chatJoinPath: '/api/chatty/clubs/events/:clubEventId/chat',
  chatConnectPath: '/api/chatty/clubs/events/:clubEventId/connect',
  chatDisconnectPath: '/api/chatty/clubs/events/:clubEventId/disconnect',
  chatActionsPath: '/api/chatty/clubs/events/:clubEventId/actions',
  chatAgoraToken: '/api/chatty/agToken',
  chatThreadsPath: '/api/chat/list/threads/:userId',
  chatThreadPath: '/api/chat/lookup/:threadId',
  createChatThreadPath: '/api/chat/thread',
  createChatThreadV2Path: '/api/v2/chat/thread',
  joinChatThreadPath: '/api/v2/chat/thread/join/belongsTo/:belongsToId',
  leaveChatThreadPath: '/api/chat/leave/:threadId',
  archiveChatThreadPath: '/api/chat/archive/:threadId',
  addChatMembersPath: '/api/chat/add/members/:threadId',
  /** The double slash is correct: the server registered the route this way. */
  chatSubjectPath: '/api//chat/change/subject/:threadId',
  chatMessagePath: '/api/chat/message/:messageId',
  sendChatMessagePath: '/api/chat/send/message',
  chatThreadMessagesPath: '/api/v2/chat/thread/:threadId/messages',
} as const;

export interface ThreadMessage {
  _id: string;
  chatThread?: string;
  text?: string;
  images?: string[];
  appAttachment?: object;
  appAttachmentType?: string;
  author?: User;
  /** The author's id. */
  from?: string;
  senderDisplayName?: string;
  liveChatItem?: Item | null;
  createDate?: string;
}

/** A new or edited message, as the app sends it. */
export interface SentMessage {
  text?: string;
  images?: string[];
  appAttachment?: object;
  appAttachmentType?: string;
  from?: string;
  threadId?: string;
}

export interface ChatThread {
  _id: string;
  owner?: string;
  members: User[];
  subject?: string;
  messages: ThreadMessage[];
  /** Id of the object that the thread belongs to, such as a live event. */
  belongsTo?: string;
  /** Type of that object, such as "clubevent". */
  belongsToType?: string;
  createDate?: string;
  lastUpdateDate?: string;
}
/** A new thread, as the app sends it. `members` contains ids. */
export interface NewThread extends Partial<Pick<ChatThread, 'owner' | 'subject' | 'belongsTo' | 'belongsToType'>> {
  members?: string[];
}

interface Thread {
  response: { thread: ChatThread };
}
interface Message {
  response: { message: ThreadMessage };
}

/** The URL and access token for a connection over which the server pushes messages. */
export interface Ticket {
  url: string;
  accessToken: string;
}

interface EventConnection {
  connectionInfo: Ticket;
  config: object;
  /** Empty if the event has no chat thread yet. */
  chattyThread: { _id?: string };
  clubEvent: ClubEvent;
}

export type LiveEventEndpoints = EndpointsOf<
  typeof liveEventsRoutes,
  {
    'PUT chatConnectPath': { query: 'userId'; body: { clubEvent: ClubEvent }; response: EventConnection };
    'PUT chatDisconnectPath': Confirmed;
    'POST chatActionsPath': Confirmed & { body: EventAction };
    'POST chatJoinPath': {
      query: 'userId';
      body: { communicationUserId: string; topic: string | undefined };
      response: { clubEvent: ClubEvent };
    };
    /** Credentials for the voice channel. */
    'POST chatAgoraToken': {
      body: { channelName: string; role: string | number };
      response: { appID: string; token: string; url: string };
    };
    'GET rtcTokenPath': { response: { token: string } };
    'GET rtcRenewTokenPath': { response: { token: string } };
    'PUT rtcJoinPath': { response: { clubEvent: ClubEvent } };
    'GET chatThreadsPath': { response: { threads: ChatThread[] } };
    'GET chatThreadPath': Thread;
    'POST createChatThreadPath': Thread & { body: { thread: NewThread } };
    'POST createChatThreadV2Path': Thread & { body: { thread: NewThread } };
    'PUT joinChatThreadPath': Thread;
    'PUT leaveChatThreadPath': Thread;
    'DELETE archiveChatThreadPath': Thread;
    'PUT addChatMembersPath': Thread & { body: { members: string[] } };
    'PUT chatSubjectPath': Thread & { body: { subject: string } };
    'PUT chatMessagePath': Message & { body: { message: SentMessage } };
    'DELETE chatMessagePath': Message;
    'POST sendChatMessagePath': Message & { body: { message: SentMessage } };
    'POST chatThreadMessagesPath': Message & { body: { message: { text: string; liveChatItem: string | undefined } } };
  }
>;

/** An action by a participant in a live event. `user` tells the others who it was. */
export type EventAction =
  | { actionType: 'requestSpeaking'; role: string; user: object }
  | { actionType: 'micChanged'; isMuted: boolean; user: { _id: string } };
