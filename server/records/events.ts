import type { SpeakingRequest } from '@/api/pushes';
import type { EventMember as MemberView } from '@/api/routes/clubs';
import type { ClubEvent, Item } from '@/core/types';
import { together } from '../catalog/categories';
import { newId } from '../data/ids';
import type { EventMember, EventRecord } from '../data/liveTypes';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { CODES, Problem } from '../http/Problem';
import { clubCard } from './clubs';
import { newList } from './newList';
import { chosen, titleIn } from './titles';
import { card, cards } from './users';
import { isMember, type VisibleWorld } from './visible';

export const roomOf = (event: EventRecord) => `event/${event._id}`;
export const memberOf = (event: EventRecord, userId: string) => event.members.find(({ user }) => user === userId);

export function changeMember(event: EventRecord, userId: string, changes: Partial<EventMember>) {
  event.members = event.members.map((member) => (member.user === userId ? { ...member, ...changes } : member));
  return memberOf(event, userId)!;
}

export const isInRoom = (event: EventRecord, userId: string) => {
  const member = memberOf(event, userId);
  return Boolean(member?.isJoined && !member.isBlocked);
};

/**
 * Throws if the event's owner has removed the user from the event or blocked them everywhere, or if the user has blocked
 * the owner.
 */
export function checkAdmission(world: World, event: EventRecord, { _id, blockedUsers }: UserRecord) {
  if (memberOf(event, _id)?.isBlocked || world.users.get(event.owner)?.blockedUsers.includes(_id))
    throw new Problem('You cannot join this event.', CODES.eventBlocked);
  if (blockedUsers.includes(event.owner))
    throw new Problem('You have blocked the host of this event.', CODES.eventGone);
}

const SHOWN = [
  '_id',
  'name',
  'description',
  'startTime',
  'endTime',
  'cardType',
  'eventImageUrl',
  'live',
  'archived',
] as const satisfies (keyof EventRecord & keyof ClubEvent)[];

/** Whether the event has ended. Also checks the time, because hosts may leave without ending it. */
const isOver = ({ ended, endTime }: EventRecord) => ended || endTime <= new Date().toISOString();

const titles = (world: VisibleWorld, ids: string[]) =>
  ids.flatMap((id): Item | [] => {
    const item = world.titleIn(id);
    return item ? { ...item, id, itemInfoId: id } : [];
  });

/**
 * Returns the event's data for the app. Don't add fields that only some members may see, because this is also pushed to
 * everyone in the room.
 */
export function eventView(world: VisibleWorld, event: EventRecord): ClubEvent {
  const club = world.clubs.get(event.club);
  // Users who have left a private group can't attend its events.
  const attending = (userIds: string[]) => userIds.filter((id) => !club?.isPrivate || isMember(club, id));
  const rsvps = attending(event.rsvps);
  return {
    ...chosen(event, SHOWN),
    id: event._id,
    ended: isOver(event),
    owner: card(world, event.owner),
    club: clubCard(world, event.club),
    featuredSpeakers: cards(world, attending(event.featuredSpeakers)),
    hosts: cards(world, attending(event.hosts)),
    attachments: titles(world, event.attachments),
    liveChatItems: titles(world, event.liveChatItems),
    rsvps: rsvps.map((id) => ({ user: card(world, id) })),
    rsvpCount: rsvps.length,
  };
}

/** Stores the titles from an event as a list in its group, unless there is one already. */
export function storeEventList(world: World, event: EventRecord) {
  const items = [...new Set([...event.attachments, ...event.liveChatItems])].filter((id) => titleIn(world, id));
  if (!items.length || event.archived || world.lists.has(event._id)) return undefined;
  const categories = together(world.clubs.get(event.club)?.category ?? 'Misc');
  const { _id, name: title, description, owner, club } = event;
  return world.lists.add(newList({ _id, title, description, owner, club, categories, items }));
}

/** Returns the pending requests to speak, oldest first. */
export const speakingRequests = (world: VisibleWorld, event: EventRecord): SpeakingRequest[] =>
  event.members
    .filter(({ askedAt, user, role }) => askedAt && role === 'member' && isInRoom(event, user))
    .map(({ askedAt, user, role }) => ({ requestorId: user, role, user: card(world, user), askedAt }))
    .sort((a, b) => a.askedAt!.localeCompare(b.askedAt!));

export const memberView = (world: VisibleWorld, member: EventMember): MemberView => ({
  ...member,
  user: card(world, member.user),
});

export const comingEvents = (world: VisibleWorld, fits: (event: EventRecord) => boolean = () => true) =>
  world.events.where((event) => !isOver(event) && fits(event)).sort((a, b) => a.startTime.localeCompare(b.startTime));

export function findEvent(world: VisibleWorld, id: string) {
  const event = world.events.get(id);
  if (!event) throw new Problem('This event was canceled, or it is private.', CODES.eventGone);
  return event;
}

/** Returns the role that the event's owner has planned for a user. During the event, it may change. */
export const roleFor = (event: EventRecord, userId: string): EventMember['role'] => {
  if (event.owner === userId || event.hosts.includes(userId)) return 'host';
  return event.featuredSpeakers.includes(userId) ? 'speaker' : 'member';
};

/** Whether a user who has entered the event is still a host. The owner may have changed their role or blocked them. */
export function isHost(event: EventRecord, userId: string) {
  const member = memberOf(event, userId);
  return event.owner === userId || (member?.role === 'host' && !member.isBlocked);
}

/**
 * Adds a user to the room. Only the owner starts unmuted. Returning members keep their role, and unmuted speakers stay
 * unmuted, because they may have been offline for only a moment and still be talking.
 */
export function enterEvent(event: EventRecord, userId: string) {
  const known = memberOf(event, userId);
  if (known?.isJoined) return known;
  const now = new Date().toISOString();
  const entry = { isJoined: true, isMuted: event.owner !== userId && known?.isMuted !== false, joinDate: now };
  if (known) return changeMember(event, userId, entry);
  const made = { _id: newId(), user: userId, role: roleFor(event, userId), isBlocked: false };
  const member = { ...made, ...entry, createDate: now };
  event.members = [...event.members, member];
  return member;
}
