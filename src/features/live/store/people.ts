import { runInAction } from 'mobx';
import type { EventMember } from '@/api/routes/clubs';
import { session } from '@/session/session';
import type { LiveEventStore } from '../LiveEventStore';
import { RtcCommManager, type CallReports } from '../rtc/RtcCommManager';

/** So many people are shown before the rest is only counted. */
export const MOST_SHOWN = 50;

/** Lays what the service says of somebody over what is known. */
function merge(store: LiveEventStore, member: EventMember, removed?: boolean) {
  const id = member.user?._id;
  if (!id) return;
  const known = store.participants.get(id);
  store.participants.set(id, { ...known, ...member, removed: removed ?? known?.removed ?? false });
}

function mark(store: LiveEventStore, userId: string | undefined, removed: boolean) {
  const known = store.participants.get(userId ?? '');
  if (known && known.removed !== removed) store.participants.set(userId!, { ...known, removed });
}

/** Follows who is in the event, who is heard, and by which number the voice engine knows them. */
export const people = {
  /** A page of members, or those who have left the voice channel. */
  onCallParticipantsUpdated(store: LiveEventStore, report: CallReports['callParticipantsUpdated']) {
    const { members = [], metadata, removedParticipants } = report;
    runInAction(() => {
      if (removedParticipants?.length) {
        for (const { uid } of removedParticipants) mark(store, store.participantUIDMap.get(uid), true);
        return;
      }
      const total = metadata?.total ?? 0;
      if (total > store.totalCount && !store.hasInitialCount) {
        store.hasInitialCount = true;
        store.totalCount = total;
      }
      for (const member of members) {
        merge(store, member);
        if (member.role === 'host' && member.isJoined) store.updateClubEventData({ live: true });
        const id = member.user?._id;
        if (store.isHost && member.role === 'speaker' && id)
          store.activeSpeakersMutedMap.set(id, member.isMuted ?? true);
      }
    });
  },

  /** The audience of a full room is counted, not listed. */
  onMemberJoined(store: LiveEventStore, member: EventMember) {
    runInAction(() => {
      store.totalCount += 1;
      const isListener = member.role !== 'host' && member.role !== 'speaker';
      if (!isListener || store.activeParticipantsCount < MOST_SHOWN) merge(store, member, false);
    });
  },
  onMemberLeft(store: LiveEventStore, member: EventMember) {
    people.count(store, -1);
    const id = member.user?._id ?? '';
    const isListed = member.role !== 'member' || store.participants.has(id);
    runInAction(() => {
      if (isListed) merge(store, member, true);
      // Nobody can be let up who has gone.
      store.speakingRequestsMap.delete(id);
    });
  },
  count: (store: LiveEventStore, change: 1 | -1) =>
    runInAction(() => void (store.totalCount = Math.max(0, store.totalCount + change))),

  onAgoraUserUpdated: (store: LiveEventStore, { uid, userId }: CallReports['agoraUserInfoUpdated']) =>
    runInAction(() => void store.participantUIDMap.set(uid, userId)),
  /** Somebody is back in the voice channel. */
  reconnectCheck: (store: LiveEventStore, { uid }: CallReports['agoraUserJoined']) =>
    runInAction(() => mark(store, store.participantUIDMap.get(uid), false)),

  /** The user is among the others as soon as he is in the channel. */
  checkCurrentUserParticipation(store: LiveEventStore, uid: number) {
    const { user, userId } = session;
    runInAction(() => {
      const known = store.participants.get(userId) ?? { role: store.role, _id: userId, user, isJoined: true };
      store.participants.set(userId, { ...known, removed: false });
      store.participantUIDMap.set(uid, userId);
    });
  },
  removeCurrentUserParticipation: (store: LiveEventStore) => runInAction(() => mark(store, session.userId, true)),

  /** The engine reports the user by himself, as number 0. */
  handleActiveSpeakers(store: LiveEventStore, { speakers }: CallReports['activeSpeakers']) {
    const [first] = speakers;
    runInAction(() => {
      if (speakers.length === 1 && first?.uid === 0) {
        store.localIsSpeaking = first.vad === 1;
        return;
      }
      const heard = new Set(speakers.flatMap(({ uid }) => store.participantUIDMap.get(uid) ?? []));
      // Only what has changed is touched, so that only those tiles are drawn anew.
      for (const id of Array.from(store.activeSpeakersMap.keys()))
        if (!heard.has(id)) store.activeSpeakersMap.delete(id);
      for (const id of heard) {
        store.activeSpeakersMap.set(id, true);
        // What was said before a mute may be reported after it.
        if (!store.activeSpeakersMutedMap.has(id)) store.activeSpeakersMutedMap.set(id, false);
      }
    });
  },

  loadMoreParticipants(store: LiveEventStore) {
    runInAction(() => void (store.showAllParticipants = true));
    void RtcCommManager.loadMoreMembers();
  },
};
