import type { Pushes } from '@/api/pushes';
import type { EventMember, EventRecord } from '../data/liveTypes';
import { type Call, me, type CallTo, type CallToAny } from '../http/Call';
import { family } from '../http/family';
import { CODES, Problem } from '../http/Problem';
import { count, ids, idOf, record, text } from '../http/read';
import { endEvent, leaveEvent, repeatRequests, sendOut, startEvent } from '../live/EventRooms';
import {
  changeMember,
  checkAdmission,
  enterEvent,
  eventView,
  findEvent,
  isHost,
  isInRoom,
  memberOf,
  memberView,
  roomOf,
  speakingRequests,
} from '../records/events';
import { card } from '../records/users';
import { visibleTo } from '../records/visible';
import { channelOf } from '../voice/VoiceLines';

const found = (call: Call, id = call.params.clubEventId) => findEvent(call.visible, id ?? '');

/** Returns the requested event. Throws if the user hasn't joined it. */
function joined(call: Call, id?: string) {
  const event = found(call, id);
  if (!isInRoom(event, me(call)._id)) throw new Problem('Join the event first.');
  return event;
}

/**
 * Returns only the records that every member of the event's group may see, for data that is pushed to the whole room.
 */
const seenBy = (call: Call, event: EventRecord) => visibleTo(call.service.world, null, event.club);
const view = (call: Call, event: EventRecord) => eventView(seenBy(call, event), event);
const tell = <Name extends keyof Pushes>(
  call: Call,
  event: EventRecord,
  name: Name,
  message: Pushes[Name],
  to?: string[],
) => call.service.hub.push(roomOf(event), name, message, to);

function join(call: Call) {
  const event = found(call);
  const { _id } = me(call);
  checkAdmission(call.service.world, event, me(call));
  if (event.ended) throw new Problem('This event has ended.', CODES.eventEnded);
  const wasThere = isInRoom(event, _id);
  const member = enterEvent(event, _id);
  if (!wasThere) tell(call, event, 'memberJoined', memberView(seenBy(call, event), member));
  if (member.role === 'host') startEvent(call.service, event, _id);
  repeatRequests(call.service, event, _id);
  return { role: member.role, isMuted: member.isMuted, clubEvent: view(call, event) };
}

function leave(call: CallTo<'PUT clubsMeLeaveMembersPath'>) {
  const event = found(call);
  const { _id } = me(call);
  if (call.body.endEvent === true && isHost(event, _id) && !event.ended) endEvent(call.service, event);
  leaveEvent(call.service, event, _id);
  return { members: { clubEvent: view(call, event) } };
}

const ROLES: EventMember['role'][] = ['host', 'speaker', 'member'];

/**
 * Lets hosts change a member's role or mute them, and lets the owner block them. Others can only mute or unmute
 * themselves.
 */
function update(call: CallTo<'PUT clubsMembersPath'>) {
  const event = joined(call);
  const { _id } = me(call);
  const sent = record(call.body.member);
  const user = idOf(sent.user);
  const member = memberOf(event, user);
  if (!member) throw new Problem('This person is not in the event.');
  if (user === _id && sent.role === undefined && sent.isBlocked === undefined)
    return ownMicrophone(call, event, sent.isMuted);
  if (!isHost(event, _id)) throw new Problem('Only hosts can do this.');
  const isOwner = event.owner === _id;
  if (sent.isBlocked !== undefined && !isOwner) throw new Problem('Only the owner can block somebody.');
  if (user === event.owner || (member.role === 'host' && !isOwner)) throw new Problem('You cannot change this host.');
  // To mute a speaker, the app sends the role as well. If another host has just made them a listener, they stay one.
  const isLateMute = member.role === 'member' && sent.isMuted === true;
  const role = isLateMute ? undefined : ROLES.find((one) => one === sent.role);
  const isMuted = (role ?? member.role) === 'member' || sent.isMuted;
  const changed = changeOf(
    changeMember(event, user, {
      ...(role && { role, askedAt: undefined }),
      ...(typeof isMuted === 'boolean' && { isMuted }),
      ...(typeof sent.isBlocked === 'boolean' && { isBlocked: sent.isBlocked }),
    }),
  );
  tell(call, event, 'roleUpdated', changed);
  if (sent.isBlocked === true) sendOut(call.service, event, user);
  return { member: changed };
}

const changeOf = ({ user, role, isMuted, isBlocked }: EventMember) => ({ user, role, isMuted, isBlocked });

/** Turns the user's own microphone on or off. Listeners can't turn it on. */
function ownMicrophone(call: Call, event: EventRecord, sent: unknown) {
  const { _id } = me(call);
  const isMuted = sent !== false;
  if (!isMuted && memberOf(event, _id)?.role === 'member') throw new Problem('Ask to speak first.');
  const member = changeMember(event, _id, { isMuted });
  tell(call, event, 'micChanged', { user: card(seenBy(call, event), member.user), isMuted });
  return { member: changeOf(member) };
}

const page = (call: Call, event: EventRecord, rows: EventMember[], total: number) => ({
  members: rows.map((member) => memberView(seenBy(call, event), member)),
  metadata: { total },
});
const isPresent = ({ isJoined, isBlocked }: EventMember) => isJoined && !isBlocked;

function members(call: CallToAny<'GET clubsMembersPathV3' | 'GET clubsMembersPath'>) {
  const event = found(call);
  // Search all members, because the last one that the client knows may have left.
  const from = event.members.findIndex(({ _id }) => _id === call.query.after) + 1;
  const max = count(call.query.max, 50);
  const rows = event.members.slice(from).filter(isPresent);
  // Clients show all hosts and speakers, but load further pages only on request.
  const speakers = from ? [] : rows.slice(max).filter(({ role }) => role !== 'member');
  return page(call, event, [...speakers, ...rows.slice(0, max)], event.members.filter(isPresent).length);
}

/** Returns the credentials for the event's room, where all changes are pushed. */
const connect = (call: Call) => {
  const event = found(call);
  const { world, hub } = call.service;
  checkAdmission(world, event, me(call));
  const thread = world.threadsByEvent.get(event._id)[0];
  return {
    connectionInfo: hub.admit(call, roomOf(event)),
    config: {},
    chattyThread: thread ? { _id: thread._id } : {},
    clubEvent: view(call, event),
  };
};

function act(call: CallTo<'POST chatActionsPath'>) {
  const event = joined(call);
  const { _id } = me(call);
  const { actionType, isMuted } = record(call.body);
  if (actionType === 'micChanged') ownMicrophone(call, event, isMuted);
  else if (actionType === 'requestSpeaking') {
    const hosts = event.members
      .filter(({ role, isJoined }) => role === 'host' && isJoined)
      .map((member) => member.user);
    changeMember(event, _id, { askedAt: new Date().toISOString() });
    for (const request of speakingRequests(seenBy(call, event), event))
      if (request.requestorId === _id) tell(call, event, 'requestSpeaking', request, hosts);
  } else throw new Problem('This action is not known.');
  return { success: true };
}

const voice = (call: Call, id: string) => {
  const event = joined(call, id);
  const { url, accessToken } = call.service.hub.admit(call, channelOf(event._id));
  return { appID: 'local', token: accessToken, url };
};

export const eventRoom = family({
  'PUT clubsMeJoinMembersPath': join,
  'PUT clubsMeLeaveMembersPath': leave,
  'PUT clubsMembersPath': update,
  'GET clubsMembersPathV3': members,
  'GET clubsMembersPath': members,
  'POST clubsMultipleMembersPath': (call) => {
    const wanted = ids(call.body.userIds);
    const event = found(call);
    const rows = event.members.filter((member) => isPresent(member) && wanted.includes(member.user));
    return page(call, event, rows, rows.length);
  },
  'PUT chatConnectPath': connect,
  'PUT chatDisconnectPath': (call) => {
    call.service.hub.expel(roomOf(found(call)), me(call)._id);
    return { success: true };
  },
  'POST chatActionsPath': act,
  'POST chatJoinPath': (call) => ({ clubEvent: view(call, joined(call)) }),
  'POST chatAgoraToken': (call) => voice(call, text(call.body.channelName)),
  'PUT rtcJoinPath': (call) => ({ clubEvent: view(call, joined(call)) }),
});
