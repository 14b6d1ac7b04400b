export interface EventMember {
  _id: string;
  user: string;
  role: 'host' | 'speaker' | 'member';
  isJoined: boolean;
  isMuted: boolean;
  isBlocked: boolean;
  createDate: string;
}

/** A live event of a group. */
export interface EventRecord {
  _id: string;
  name: string;
  description: string;
  club: string;
  owner: string;
  startTime: string;
  endTime: string;
  featuredSpeakers: string[];
  hosts: string[];
  /** Ids of items, as are those that were shared in the chat. */
  attachments: string[];
  liveChatItems: string[];
  attachmentType?: string;
  cardType: string;
  eventImageUrl?: string;
  rsvps: string[];
  members: EventMember[];
  live: boolean;
  ended: boolean;
  archived: boolean;
  createDate: string;
}

export interface ThreadRecord {
  _id: string;
  owner: string;
  members: string[];
  subject: string;
  belongsTo?: string;
  belongsToType?: string;
  createDate: string;
  lastUpdateDate: string;
}

export interface ChatRecord {
  _id: string;
  chatThread: string;
  author: string;
  text: string;
  images: string[];
  appAttachment?: unknown;
  appAttachmentType?: string;
  liveChatItem?: string;
  createDate: string;
}

/** A named group of users, older than the clubs. */
export interface GroupRecord {
  _id: string;
  title: string;
  owner: string;
  members: string[];
  invited: string[];
  autoFollow: boolean;
  archived: boolean;
  createDate: string;
}

/** A television that wants to sign in. */
export interface TvRecord {
  /** The code on its screen. */
  _id: string;
  deviceId: string;
  deviceName: string;
  createDate: string;
  userId?: string;
}
