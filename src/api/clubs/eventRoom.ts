import { idOf } from '@/core/refs';
import type { ClubEvent, Done, User } from '@/core/types';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { request } from '../CoreService';
import { partOf, promised, promisedReply } from '../promised';
import { route } from '../route';
import type { EventMember } from '../routes/clubs';
import type { EventAction } from '../routes/liveEvents';

/** Fields of the user's record that are sent with a request to speak. */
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

const ids = ({ _id: clubEventId, club }: ClubEvent) => ({
  clubEventId,
  clubId: idOf(club),
});

const act = (event: ClubEvent, action: EventAction) => promisedReply.post(route('chatActionsPath', ids(event)), action);

/**
 * Requests for taking part in a live event: members, speakers and chat. They reject with `{error}` unless noted
 * otherwise.
 */
export const eventRoom = {
  joinEvent: (event: ClubEvent) => promisedReply.put(route('clubsMeJoinMembersPath', ids(event)), {}),

  /** Resolves to the updated event. With `endEvent`, the host ends the event for everyone. */
  leaveEvent(event: ClubEvent, endEvent = false) {
    const url = route('clubsMeLeaveMembersPath', ids(event));
    return partOf(promisedReply.put(url, endEvent ? { endEvent } : {}), ({ members }) => members.clubEvent);
  },

  getEventMembers(event: ClubEvent, afterMemberId?: string | null, max = 50) {
    return promisedReply.get(route('clubsMembersPathV3', ids(event), { max, after: afterMemberId || undefined }));
  },

  getMultipleEventMembers: (event: ClubEvent, userIds: string[]) =>
    promisedReply.post(route('clubsMultipleMembersPath', ids(event)), { userIds }),

  /** Changes a member's role, or mutes or blocks them. */
  updateMember: (event: ClubEvent, member: EventMember) =>
    promisedReply.put(route('clubsMembersPath', ids(event)), { member }),

  connectEventRTC: (clubEvent: ClubEvent, user: Pick<User, '_id'>) =>
    promisedReply.put(route('chatConnectPath', ids(clubEvent), { userId: user._id }), { clubEvent }),

  disconnectEventRTC: (event: ClubEvent) => promisedReply.put(route('chatDisconnectPath', ids(event)), {}),

  requestSpeak: ({ clubEvent, role }: { clubEvent: ClubEvent; role: string }) =>
    act(clubEvent, { actionType: 'requestSpeaking', role, user: speaker() }),

  sendMicStatus: ({ clubEvent, isMuted }: { clubEvent: ClubEvent; isMuted: boolean }) =>
    act(clubEvent, { actionType: 'micChanged', isMuted, user: { _id: session.userId } }),

  joinChat(event: ClubEvent, participant: { user: { communicationUserId: string } }) {
    const { communicationUserId } = participant.user;
    const url = route('chatJoinPath', ids(event), { userId: communicationUserId });
    return promisedReply.post(url, { communicationUserId, topic: event.name });
  },

  /** Requests the credentials for the voice channel. This and the next two methods reject with the error itself. */
  getTokenAgora: (channelName: string, role: string | number) =>
    promised.post(route('chatAgoraToken'), { channelName, role }),

  getRTCToken: () => promised.get(route('rtcTokenPath')),

  renewRTCToken: (acsId: string) => promised.get(route('rtcRenewTokenPath', { acsId })),

  joinRTC(clubEventId: string, done: Done<ClubEvent>) {
    request.put(route('rtcJoinPath', { clubEventId }), {}, field('clubEvent', done));
  },
};
