import type { ClubEvent, Done, User } from '@/core/types';
import { session } from '@/session/session';
import { field, promiseOf, promisedReply } from '../callbacks';
import { request, type ReplyCallback } from '../CoreService';
import { promised } from '../promised';
import { route } from '../route';

type Role = string;

export interface EventMember {
  _id?: string;
  role?: Role;
  isMuted?: boolean;
  isBlocked?: boolean;
  isJoined?: boolean;
  createDate?: string;
  user?: Partial<User>;
}

/** A member's current state. `user` is an id. */
export interface MemberUpdate {
  user?: string;
  role?: Role;
  isMuted?: boolean;
  isBlocked?: boolean;
}

interface Entry {
  role: Role;
  /** Whether the server mutes the user's microphone. */
  isMuted?: boolean;
  clubEvent: ClubEvent;
}

interface MemberPage {
  members: EventMember[];
  metadata: { total?: number };
}

/** Connection details for the event's hub and voice engine. */
export interface EventConnection {
  connectionInfo: { url: string; accessToken: string };
  config: object;
  chattyThread: object;
  clubEvent: Partial<ClubEvent>;
}

/** The fields that others in the room see when the user asks to speak. */
const SPEAKER_FIELDS = [
  '_id',
  'firstName',
  'lastName',
  'profileImageURL',
  'status',
  'handle',
  'live',
  'hidden',
  'archived',
  'suspended',
  'verified',
  'isPrivate',
  'flowType',
  'defaultCoinColor',
];

const speaker = () => {
  const user: Record<string, unknown> = { ...session.user };
  return Object.fromEntries(SPEAKER_FIELDS.map((name) => [name, user[name]]));
};

/** `club` may be an id or a record. */
const ids = ({ _id: clubEventId, club }: ClubEvent) => ({
  clubEventId,
  clubId: typeof club === 'object' ? club._id : club,
});

function act(event: ClubEvent, action: object) {
  return promisedReply((callback: ReplyCallback) =>
    request.post(route('chatActionsPath', ids(event)), action, callback),
  );
}

/** Taking part in a live event: members, speakers and chat. Rejects with `{error}` unless noted otherwise. */
export const eventRoom = {
  joinEvent(event: ClubEvent) {
    const url = route('clubsMeJoinMembersPath', ids(event));
    return promisedReply((callback: ReplyCallback<Entry>) => request.put(url, {}, callback));
  },

  /** Resolves to the updated event. The host can end it for everyone. */
  leaveEvent(event: ClubEvent, endEvent = false) {
    const url = route('clubsMeLeaveMembersPath', ids(event));
    return promiseOf(
      ({ members }) => members?.clubEvent,
      (callback: ReplyCallback<{ members: { clubEvent?: ClubEvent } }>) =>
        request.put(url, endEvent ? { endEvent } : {}, callback),
    );
  },

  getEventMembers(event: ClubEvent, afterMemberId?: string | null, max = 50) {
    const url = route('clubsMembersPathV3', ids(event), { max, after: afterMemberId || undefined });
    return promisedReply((callback: ReplyCallback<MemberPage>) => request.get(url, callback));
  },

  getMultipleEventMembers(event: ClubEvent, userIds: string[]) {
    const url = route('clubsMultipleMembersPath', ids(event));
    return promisedReply((callback: ReplyCallback<MemberPage>) => request.post(url, { userIds }, callback));
  },

  /** Changes a member's role, or mutes or blocks them. */
  updateMember(event: ClubEvent, member: EventMember) {
    const url = route('clubsMembersPath', ids(event));
    return promisedReply((callback: ReplyCallback<{ member: MemberUpdate }>) => request.put(url, { member }, callback));
  },

  connectEventRTC(clubEvent: ClubEvent, user: Pick<User, '_id'>) {
    const url = route('chatConnectPath', ids(clubEvent), { userId: user._id });
    return promisedReply((callback: ReplyCallback<EventConnection>) => request.put(url, { clubEvent }, callback));
  },

  disconnectEventRTC(event: ClubEvent) {
    return promisedReply((callback: ReplyCallback) =>
      request.put(route('chatDisconnectPath', ids(event)), {}, callback),
    );
  },

  requestSpeak({ clubEvent, role }: { clubEvent: ClubEvent; role: Role }) {
    return act(clubEvent, { actionType: 'requestSpeaking', role, user: speaker() });
  },

  sendMicStatus({ clubEvent, isMuted }: { clubEvent: ClubEvent; isMuted: boolean }) {
    return act(clubEvent, { actionType: 'micChanged', isMuted, user: { _id: session.userId } });
  },

  joinChat(event: ClubEvent, participant: { user: { communicationUserId: string } }) {
    const { communicationUserId } = participant.user;
    const url = route('chatJoinPath', ids(event), { userId: communicationUserId });
    return promisedReply((callback: ReplyCallback) =>
      request.post(url, { communicationUserId, topic: event.name }, callback),
    );
  },

  /** Credentials for the voice channel. This and the next two methods reject with the error itself. */
  getTokenAgora(channelName: string, role: string | number) {
    return promised<{ appID: string; token: string; url?: string }>((callback) =>
      request.post(route('chatAgoraToken'), { channelName, role }, callback),
    );
  },

  getRTCToken() {
    return promised<{ token: string }>((callback) => request.get(route('rtcTokenPath'), callback));
  },

  renewRTCToken(acsId: string) {
    return promised<{ token: string }>((callback) => request.get(route('rtcRenewTokenPath', { acsId }), callback));
  },

  joinRTC(clubEventId: string, done: Done<ClubEvent>) {
    request.put(route('rtcJoinPath', { clubEventId }), {}, field('clubEvent', done));
  },
};
