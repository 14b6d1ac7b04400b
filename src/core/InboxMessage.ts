import type { Club, User } from './types';

/** Something that somebody did and that concerns the signed-in user. What it is about depends on the action. */
export interface InboxMessage<About = unknown> {
  _id: string;
  /** Its kind: "user.FOLLOW_USER". */
  action: string;
  /** Who did it. */
  sourceUser?: User | null;
  targetUser?: User | null;
  sourceObject: About;
  /** Written by the service. */
  additionalContent?: string;
  createDate?: string;
  lastUpdateDate?: string;
  unread?: boolean;
  muted?: boolean;
  /** The user has said thanks. */
  acted?: boolean;
  meta?: { club?: Club | null; message?: string; advertiser?: string; advertiserImage?: string; link?: string };
  /** Of several messages that are shown as one: all of them. */
  data?: InboxMessage[];
  /** The last request of a page: below it stands the way to all requests. */
  addFollowRequestsPageLink?: boolean;
}
