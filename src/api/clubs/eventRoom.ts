import type { ClubEvent, Done, User } from '@/core/types';
import { session } from '@/session/session';
import { field, promisedPart, promisedReply } from '../answers';
import { request, type Answer } from '../CoreService';
import { promised } from '../promised';
import { route } from '../route';

/** "host", "speaker" or "member". */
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

/** How a member stands now, by the user's id. */
export interface MemberUpdate {
  user?: string;
  role?: Role;
  isMuted?: boolean;
  isBlocked?: boolean;
}

interface Entry {
  role: Role;
  /** Whether the service lets the others hear him. */
  isMuted?: boolean;
  clubEvent: ClubEvent;
}

interface MemberPage {
  members: EventMember[];
  metadata: { total?: number };
}

/** Where the event's hub is and how its voice engine is set. */
export interface EventConnection {
  connectionInfo: { url: string; accessToken: string };
  config: object;
  chattyThread: object;
  clubEvent: Partial<ClubEvent>;
}

/** What others in the room see of somebody who wants to speak. */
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

/** The ids with which a call names an event and its group, which may stand in the event as a record. */
const ids = ({ _id: clubEventId, club }: ClubEvent) => ({
  clubEventId,
  clubId: typeof club === 'object' ? club._id : club,
});

function act(event: ClubEvent, action: object) {
  return promisedReply((answer: Answer) => request.post(route('chatActionsPath', ids(event)), action, answer));
}

/** Being in a live event: who is there, speaking and chatting. Failures come as `{error}` unless told otherwise. */
export const eventRoom = {
  joinEvent(event: ClubEvent) {
    const url = route('clubsMeJoinMembersPath', ids(event));
    return promisedReply((answer: Answer<Entry>) => request.put(url, {}, answer));
  },

  /** Gives the event as it is afterwards. The host can end it for everybody. */
  leaveEvent(event: ClubEvent, endEvent = false) {
    const url = route('clubsMeLeaveMembersPath', ids(event));
    return promisedPart(
      ({ members }) => members?.clubEvent,
      (answer: Answer<{ members: { clubEvent?: ClubEvent } }>) =>
        request.put(url, endEvent ? { endEvent } : {}, answer),
    );
  },

  getEventMembers(event: ClubEvent, afterMemberId?: string | null, max = 50) {
    const url = route('clubsMembersPathV3', ids(event), { max, after: afterMemberId || undefined });
    return promisedReply((answer: Answer<MemberPage>) => request.get(url, answer));
  },

  getMultipleEventMembers(event: ClubEvent, userIds: string[]) {
    const url = route('clubsMultipleMembersPath', ids(event));
    return promisedReply((answer: Answer<MemberPage>) => request.post(url, { userIds }, answer));
  },

  /** Changes somebody's role, mutes or blocks them. */
  updateMember(event: ClubEvent, member: EventMember) {
    const url = route('clubsMembersPath', ids(event));
    return promisedReply((answer: Answer<{ member: MemberUpdate }>) => request.put(url, { member }, answer));
  },

  connectEventRTC(clubEvent: ClubEvent, user: Pick<User, '_id'>) {
    const url = route('chatConnectPath', ids(clubEvent), { userId: user._id });
    return promisedReply((answer: Answer<EventConnection>) => request.put(url, { clubEvent }, answer));
  },

  disconnectEventRTC(event: ClubEvent) {
    return promisedReply((answer: Answer) => request.put(route('chatDisconnectPath', ids(event)), {}, answer));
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
    return promisedReply((answer: Answer) => request.post(url, { communicationUserId, topic: event.name }, answer));
  },

  /** What the voice channel wants to know. This and the next two fail with the error itself. */
  getTokenAgora(channelName: string, role: string | number) {
    return promised<{ appID: string; token: string; url?: string }>((answer) =>
      request.post(route('chatAgoraToken'), { channelName, role }, answer),
    );
  },

  getRTCToken() {
    return promised<{ token: string }>((answer) => request.get(route('rtcTokenPath'), answer));
  },

  renewRTCToken(acsId: string) {
    return promised<{ token: string }>((answer) => request.get(route('rtcRenewTokenPath', { acsId }), answer));
  },

  joinRTC(clubEventId: string, done: Done<ClubEvent>) {
    request.put(route('rtcJoinPath', { clubEventId }), {}, field('clubEvent', done));
  },
};
