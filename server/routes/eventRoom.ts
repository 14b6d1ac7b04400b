import type { EventMember, EventRecord } from '../data/liveTypes';
import { type Call, me, type Routes } from '../http/Call';
import { CODES, Problem } from '../http/Problem';
import { count, ids, idOf, record, text } from '../http/read';
import { enterEvent, eventView, findEvent, isHost, isInRoom, memberOf, memberView, roomOf } from '../records/events';
import { notify } from '../records/messages';
import { card } from '../records/users';

const found = (call: Call, id = call.params.clubEventId) => findEvent(call.service.world, id ?? '', me(call));

/** An event that the user has joined. */
function joined(call: Call, id?: string) {
  const event = found(call, id);
  if (!isInRoom(event, me(call)._id)) throw new Problem('Join the event first.');
  return event;
}

const view = (call: Call, event: EventRecord) => eventView(call.service.world, event);
const tell = (call: Call, event: EventRecord, name: string, payload: object, to?: string[]) =>
  call.service.hub.push(roomOf(event), name, payload, to);

const setLive = (call: Call, event: EventRecord, isLive: boolean) => {
  Object.assign(event, { live: isLive, ended: !isLive });
  tell(call, event, 'eventState', { isLive, clubEvent: view(call, event) });
};

function join(call: Call) {
  const event = found(call);
  const { _id } = me(call);
  if (memberOf(event, _id)?.isBlocked) throw new Problem('You cannot join this event.', CODES.eventBlocked);
  if (event.ended) throw new Problem('This event has ended.', CODES.eventEnded);
  const wasThere = isInRoom(event, _id);
  const member = enterEvent(event, _id);
  if (!wasThere) tell(call, event, 'memberJoined', memberView(call.service.world, member));
  if (member.role === 'host' && !event.live) {
    setLive(call, event, true);
    for (const to of event.rsvps)
      notify(call.service.world, { from: _id, to, action: 'club.EVENT_STARTED', about: `event/${event._id}` });
  }
  return { role: member.role, clubEvent: view(call, event) };
}

function leave(call: Call) {
  const event = found(call);
  const member = memberOf(event, me(call)._id);
  if (member?.isJoined) {
    member.isJoined = false;
    tell(call, event, 'memberLeft', memberView(call.service.world, member));
  }
  if (call.body.endEvent === true && isHost(event, me(call)._id) && !event.ended) setLive(call, event, false);
  return { members: { clubEvent: view(call, event) } };
}

const ROLES: EventMember['role'][] = ['host', 'speaker', 'member'];

/** A host changes somebody's role, mutes or blocks him. What is not sent stays. */
function update(call: Call) {
  const event = joined(call);
  const { _id } = me(call);
  const sent = record(call.body.member);
  const user = idOf(sent.user);
  const member = memberOf(event, user);
  if (!member) throw new Problem('This person is not in the event.');
  const isOwner = event.owner === _id;
  const isOwnMicrophone = user === _id && sent.role === undefined && sent.isBlocked === undefined;
  if (!isOwnMicrophone && !isHost(event, _id) && memberOf(event, _id)?.role !== 'host')
    throw new Problem('Only hosts can do this.');
  if (sent.isBlocked !== undefined && !isOwner) throw new Problem('Only the owner can block somebody.');
  const role = ROLES.find((one) => one === sent.role);
  if (role) member.role = role;
  if (typeof sent.isMuted === 'boolean') member.isMuted = sent.isMuted;
  if (typeof sent.isBlocked === 'boolean') member.isBlocked = sent.isBlocked;
  const changed = { user, role: member.role, isMuted: member.isMuted, isBlocked: member.isBlocked };
  tell(call, event, 'roleUpdated', changed);
  if (sent.isBlocked === true) {
    tell(call, event, 'youAreBlocked', { userId: user }, [user]);
    call.service.hub.expel(user, `voice/${event._id}`);
  }
  return { member: changed };
}

const page = (call: Call, rows: EventMember[], total: number) => ({
  members: rows.map((member) => memberView(call.service.world, member)),
  metadata: { total },
});
const present = (event: EventRecord) => event.members.filter(({ isJoined, isBlocked }) => isJoined && !isBlocked);

function members(call: Call) {
  const all = present(found(call));
  const from = all.findIndex(({ _id }) => _id === call.query.after) + 1;
  return page(call, all.slice(from, from + count(call.query.max, 50)), all.length);
}

/** The way into the event's room, where everything that happens is pushed. */
const connect = (call: Call) => {
  const event = found(call);
  const { world, hub } = call.service;
  if (memberOf(event, me(call)._id)?.isBlocked) throw new Problem('You cannot join this event.', CODES.eventBlocked);
  const thread = world.threads.first((one) => one.belongsTo === event._id);
  return {
    connectionInfo: hub.admit(me(call)._id, roomOf(event)),
    config: {},
    chattyThread: thread ? { _id: thread._id } : {},
    clubEvent: view(call, event),
  };
};

function act(call: Call) {
  const event = joined(call);
  const { _id } = me(call);
  const user = card(call.service.world, _id);
  if (call.body.actionType === 'micChanged')
    tell(call, event, 'micChanged', { user, isMuted: call.body.isMuted === true });
  else if (call.body.actionType === 'requestSpeaking') {
    const hosts = event.members.filter(({ role }) => role === 'host').map((member) => member.user);
    tell(call, event, 'requestSpeaking', { requestorId: _id, role: text(call.body.role), user }, hosts);
  } else throw new Problem('This action is not known.');
  return { success: true };
}

/** The ticket for the voice channel, whose name is the event's id. The room's hub carries what sets the calls up. */
const voice = (call: Call, id: string) => {
  const event = joined(call, id);
  return { appID: 'local', token: call.service.hub.admit(me(call)._id, `voice/${event._id}`).accessToken };
};

/** Being in a live event. */
export const eventRoom: Routes = {
  'PUT clubsMeJoinMembersPath': join,
  'PUT clubsMeLeaveMembersPath': leave,
  'PUT clubsMembersPath': update,
  'GET clubsMembersPathV3': members,
  'GET clubsMembersPath': members,
  'POST clubsMultipleMembersPath': (call) => {
    const wanted = ids(call.body.userIds);
    const rows = present(found(call)).filter(({ user }) => wanted.includes(user));
    return page(call, rows, rows.length);
  },
  'PUT chatConnectPath': connect,
  'PUT chatDisconnectPath': (call) => {
    call.service.hub.expel(me(call)._id, roomOf(found(call)));
    return { success: true };
  },
  'POST chatActionsPath': act,
  'POST chatJoinPath': (call) => ({ clubEvent: view(call, joined(call)) }),
  'POST chatAgoraToken': (call) => voice(call, text(call.body.channelName)),
  'PUT rtcJoinPath': (call) => ({ clubEvent: view(call, joined(call)) }),
};
