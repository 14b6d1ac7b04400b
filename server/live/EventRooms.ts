import { assign } from '../data/assign';
import type { EventMember, EventRecord } from '../data/liveTypes';
import type { World } from '../data/World';
import {
  changeMember,
  eventView,
  isInRoom,
  memberOf,
  memberView,
  roomOf,
  speakingRequests,
  storeEventList,
} from '../records/events';
import { notify, notifyInClub } from '../records/messages';
import { visibleTo } from '../records/visible';
import { safely } from '../safely';
import type { Service } from '../Service';
import { channelOf } from '../voice/VoiceLines';
import type { RoomHandler, Connection } from './Hub';

/** How long users stay in the event after closing the page, because they may only be reloading it. */
const RELOAD_GRACE_MS = 3000;
const RECONNECT_GRACE_MS = 45_000;

/**
 * Makes guests wait for a host again if the event hasn't begun and no host is in the room: a host may have entered
 * early and left. Returns whether this has changed the event.
 */
export function awaitHost(event: EventRecord) {
  const isHosted = event.members.some(({ role, isJoined }) => role === 'host' && isJoined);
  if (!event.live || isHosted || event.startTime <= new Date().toISOString()) return false;
  event.live = false;
  return true;
}

export function leaveEvent(service: Service, event: EventRecord, userId: string) {
  service.hub.expel(channelOf(event._id), userId);
  if (!memberOf(event, userId)?.isJoined) return;
  const member = changeMember(event, userId, { isJoined: false, askedAt: undefined });
  service.hub.push(roomOf(event), 'memberLeft', memberView(visibleTo(service.world, null), member));
  if (awaitHost(event)) pushChange(service, event);
}

/** How long before the start of an event its guests can enter. Hosts and speakers can enter even earlier. */
const EARLY_ENTRY_MS = 2 * 60_000;

/** `setTimeout` fires immediately if the delay is longer. */
const MAX_DELAY_MS = 2 ** 31 - 1;

/**
 * Notifies the hosts, speakers and guests who aren't there yet, once guests can enter. Before that, rechecks the start
 * time, because the owner may have postponed the event.
 */
function tellStarted(service: Service, { _id }: EventRecord, from: string) {
  const tell = () => {
    const event = service.world.events.get(_id);
    if (!event?.live) return;
    const wait = Date.parse(event.startTime) - EARLY_ENTRY_MS - Date.now();
    if (wait > 0) return void setTimeout(safely('start of an event', tell), Math.min(wait, MAX_DELAY_MS)).unref();
    const expected = new Set([event.owner, ...event.hosts, ...event.featuredSpeakers, ...event.rsvps]);
    for (const to of [...expected].filter((id) => !isInRoom(event, id)))
      notify(service.world, { from, to, action: 'club.EVENT_STARTED', about: `event/${_id}` });
  };
  tell();
}

/** Starts an event once a host has entered it. */
export function startEvent(service: Service, event: EventRecord, hostId: string) {
  if (event.live) return;
  event.live = true;
  const clubEvent = eventView(visibleTo(service.world, null, event.club), event);
  service.hub.push(roomOf(event), 'eventState', { isLive: true, clubEvent });
  tellStarted(service, event, hostId);
}

/** Changes the role of a user who has already entered the event. */
export function changeRole(service: Service, event: EventRecord, user: string, role: EventMember['role']) {
  if (!memberOf(event, user)) return;
  const { isMuted, isBlocked } = changeMember(event, user, { role, isMuted: true, askedAt: undefined });
  service.hub.push(roomOf(event), 'roleUpdated', { user, role, isMuted, isBlocked });
  if (role !== 'host' || !isInRoom(event, user)) return;
  // The new host may have been in the waiting room, where everybody waits for a host.
  startEvent(service, event, user);
  repeatRequests(service, event, user);
}

/**
 * Sends a host the pending requests to speak. Call it both when the host joins the event and when their socket
 * connects, because either can happen first.
 */
export function repeatRequests({ hub, world }: Service, event: EventRecord, userId: string) {
  if (memberOf(event, userId)?.role !== 'host' || !isInRoom(event, userId)) return;
  for (const request of speakingRequests(visibleTo(world, null, event.club), event))
    hub.push(roomOf(event), 'requestSpeaking', request, [userId]);
}

/**
 * Removes a user who is no longer allowed in the event. The app closes the room, and says why unless it was the user's
 * own choice.
 */
export function sendOut(service: Service, event: EventRecord, userId: string, isOwnChoice = false) {
  service.hub.push(roomOf(event), 'youAreBlocked', { userId, isOwnChoice }, [userId]);
  leaveEvent(service, event, userId);
  service.hub.expel(roomOf(event), userId);
}

/** Stores the titles from an event as a list, and sends it to everyone who was there. */
function shareEventList(world: World, event: EventRecord) {
  const list = storeEventList(world, event);
  if (!list) return;
  const { owner: from, club, members } = event;
  const guests = members.filter(({ isBlocked }) => !isBlocked).map(({ user }) => user);
  const news = { from, action: 'global.notifyUserListFromEvent', about: `list/${list._id}`, club } as const;
  notifyInClub(world, club, guests, news);
}

export function endEvent(service: Service, event: EventRecord) {
  const members = event.members.map((member) => ({ ...member, isJoined: false }));
  // Don't store the titles of an event that never started.
  if (event.live) shareEventList(service.world, event);
  assign(event, { live: false, ended: true, members });
  service.hub.push(roomOf(event), 'eventState', {
    isLive: false,
    clubEvent: eventView(visibleTo(service.world, null, event.club), event),
  });
  service.hub.expel(channelOf(event._id));
}

/**
 * Whether a host is in the event. Ignores hosts who aren't signed in anywhere: they are sample users, who never leave.
 */
const hasHost = ({ sessionsByUser }: World, { members }: EventRecord) =>
  members.some(({ role, isJoined, user }) => role === 'host' && isJoined && sessionsByUser.get(user).length);

/** Tells everyone in the room that the event's record has changed. */
export const pushChange = ({ hub, world }: Service, event: EventRecord) =>
  hub.push(roomOf(event), 'eventChanged', { clubEvent: eventView(visibleTo(world, null, event.club), event) });

/** Longer than the time between two calls of `endOldEvents`, so that an event with a host never reaches its end time. */
const LAST_MINUTES_MS = 5 * 60_000;
const EXTENSION_MS = 15 * 60_000;

/**
 * Ends events after their end time, because hosts may leave without ending their event, or never come while guests are
 * waiting. While a host is there, extends the event instead: nobody can join after the end time, not even a speaker who
 * has reloaded the page.
 */
export function endOldEvents(service: Service) {
  const { world } = service;
  const timeIn = (ms: number) => new Date(Date.now() + ms).toISOString();
  const isOpen = ({ live, members }: EventRecord) => live || members.some(({ isJoined }) => isJoined);
  for (const event of world.events.where((one) => one.endTime <= timeIn(LAST_MINUTES_MS) && isOpen(one))) {
    if (hasHost(world, event)) {
      event.endTime = timeIn(EXTENSION_MS);
      pushChange(service, event);
    } else if (event.endTime <= timeIn(0)) endEvent(service, event);
  }
}

/** Removes users from live events that they have left without telling the service, for example by closing the page. */
export class EventRooms implements RoomHandler {
  constructor(private readonly service: Service) {
    const { events, sessionsByUser } = service.world;
    for (const event of events.all()) {
      for (const { isJoined, user } of event.members) {
        // Keep users who aren't signed in anywhere. They are sample users, the audience of the sample events.
        if (isJoined && sessionsByUser.get(user).length) this.removeUnlessBack(event._id, user, RECONNECT_GRACE_MS);
      }
    }
  }

  enter = ({ room, userId }: Connection) => {
    const event = this.service.world.events.get(room.split('/')[1] ?? '');
    if (event) repeatRequests(this.service, event, userId);
  };

  leave = ({ room, userId }: Connection, byChoice: boolean) =>
    this.removeUnlessBack(room.split('/')[1] ?? '', userId, byChoice ? RELOAD_GRACE_MS : RECONNECT_GRACE_MS);

  private removeUnlessBack(eventId: string, userId: string, ms: number) {
    const since = new Date().toISOString();
    const check = () => {
      const event = this.service.world.events.get(eventId);
      if (!event || !isInRoom(event, userId) || this.service.hub.present(roomOf(event)).includes(userId)) return;
      // A user who has just joined again may not have opened the socket yet.
      const isBack = (memberOf(event, userId)?.joinDate ?? '') > since;
      if (isBack) this.removeUnlessBack(eventId, userId, ms);
      else leaveEvent(this.service, event, userId);
    };
    setTimeout(safely('gone from an event', check), ms).unref();
  }
}
