import * as v from 'valibot';
import { address, date, id, ids, name, off, thing, words } from './shapes';

const may = v.optional;

const eventMember = v.object({
  _id: id,
  user: id,
  role: v.picklist(['host', 'speaker', 'member']),
  isJoined: off,
  isMuted: off,
  isBlocked: off,
  createDate: date,
  joinDate: may(date),
  /** When the user asked to speak. Removed once a host has decided, or the user has left. */
  askedAt: may(date),
});
export type EventMember = v.InferOutput<typeof eventMember>;

export const eventRecord = v.object({
  _id: id,
  name: words(200),
  description: may(words(5000), ''),
  club: id,
  owner: id,
  /**
   * The member who planned the event, if they have left the group since. The group's owner takes the event over, but it
   * returns with the member, unless the owner has changed it.
   */
  planner: may(id),
  startTime: date,
  endTime: date,
  featuredSpeakers: ids,
  hosts: ids,
  /** Ids of titles that were attached to the event. `liveChatItems` were shared in its chat. */
  attachments: ids,
  liveChatItems: ids,
  attachmentType: may(name),
  cardType: may(name, 'default'),
  eventImageUrl: may(address),
  rsvps: ids,
  members: may(v.array(eventMember), []),
  live: off,
  ended: off,
  archived: off,
  createDate: date,
});
export type EventRecord = v.InferOutput<typeof eventRecord>;

export const threadRecord = v.object({
  _id: id,
  owner: id,
  members: ids,
  subject: may(words(200), ''),
  belongsTo: may(id),
  belongsToType: may(name),
  createDate: date,
  lastUpdateDate: date,
});
export type ThreadRecord = v.InferOutput<typeof threadRecord>;

export const chatRecord = v.object({
  _id: id,
  chatThread: id,
  author: id,
  text: words(2000),
  images: may(v.array(address), []),
  appAttachment: may(thing),
  appAttachmentType: may(name),
  liveChatItem: may(id),
  createDate: date,
});
export type ChatRecord = v.InferOutput<typeof chatRecord>;

/** A named group of friends. Unlike a club, it has no page or posts. */
export const groupRecord = v.object({
  _id: id,
  title: name,
  owner: id,
  members: ids,
  invited: ids,
  autoFollow: off,
  archived: off,
  createDate: date,
});
export type GroupRecord = v.InferOutput<typeof groupRecord>;

export const tvRecord = v.object({
  /** The code that the television displays. */
  _id: id,
  deviceId: id,
  deviceName: may(name, ''),
  createDate: date,
  userId: may(id),
});
export type TvRecord = v.InferOutput<typeof tvRecord>;
