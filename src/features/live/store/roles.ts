import { runInAction } from 'mobx';
import { ClubsService } from '@/api/ClubsService';
import type { SpeakingRequest } from '@/api/pushes';
import type { EventMember, MemberUpdate } from '@/api/routes/clubs';
import type { User } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { haptics } from '@/platform/haptics';
import { session } from '@/session/session';
import type { LiveEventStore } from '../LiveEventStore';
import { RtcCommManager } from '../rtc/RtcCommManager';
import { verifyMicPermissions } from './microphone';
import { report } from './reports';

/** Hosts have so long to answer before somebody can ask again. */
const ASK_AGAIN_MS = 30_000;

/** Sends what a host has decided, and applies it once the service has taken it. */
async function decide(store: LiveEventStore, userId: string, member: EventMember, eventName: string) {
  const { clubEvent } = store;
  if (!clubEvent) return;
  try {
    const reply = await ClubsService.updateMember(clubEvent, { ...member, user: { _id: userId } });
    if (store.clubEvent?._id !== clubEvent._id) return;
    report(store, eventName, { 'Target User Id': userId });
    roles.updateParticipant(store, reply.member);
  } catch {
    // He stands as before, ready for another try.
  }
}

/** Who may speak, and what is heard. */
export const roles = {
  async askToSpeak(store: LiveEventStore) {
    const { clubEvent, role, stay } = store;
    if (!clubEvent || store.askedToSpeak) return;
    const set = (asked: boolean) => runInAction(() => void (store.askedToSpeak = asked));
    set(true);
    const { accepted } = await verifyMicPermissions(store);
    if (stay !== store.stay) return;
    if (!accepted) return set(false);
    try {
      runInAction(() => void (store.wantsToSpeak = true));
      await ClubsService.requestSpeak({ clubEvent, role });
      report(store, 'Asked to speak');
      clearTimeout(store.askTimer);
      store.askTimer = setTimeout(() => set(false), ASK_AGAIN_MS);
    } catch {
      set(false);
      runInAction(() => void (store.wantsToSpeak = false));
    }
  },

  onRequestSpeaking(store: LiveEventStore, request?: SpeakingRequest) {
    if (!request?.requestorId) return;
    const { requestorId, role, user } = request;
    runInAction(() => {
      if (role && user) store.participants.set(requestorId, { role, user, removed: false });
      if (store.speakingRequestsMap.has(requestorId)) return;
      store.speakingRequestsMap.set(requestorId, request);
      haptics.impact('heavy');
    });
  },

  acceptSpeakerRequest: (store: LiveEventStore, { requestorId }: SpeakingRequest) =>
    decide(store, requestorId, { role: 'speaker', isMuted: false }, 'Accepted speaker request'),
  declineSpeakerRequest(store: LiveEventStore, { requestorId }: SpeakingRequest) {
    report(store, 'Declined speaker request', { 'Target User Id': requestorId });
    runInAction(() => void store.speakingRequestsMap.delete(requestorId));
  },
  promoteToSpeaker: (store: LiveEventStore, userId: string) =>
    decide(store, userId, { role: 'speaker' }, 'User is picked as speaker'),
  makeListener: (store: LiveEventStore, userId: string) =>
    decide(store, userId, { role: 'member', isMuted: true }, 'User is picked as listener'),
  muteSpeaker: (store: LiveEventStore, { _id }: User, isMuted: boolean) =>
    decide(
      store,
      _id,
      { role: 'speaker', isMuted },
      isMuted ? 'User is muted by host as speaker' : 'User is unmuted by host as speaker',
    ),
  blockUserFromCall: (store: LiveEventStore, userId: string) =>
    decide(store, userId, { isBlocked: true }, 'Blocked user from event'),

  /** Applies what the service says of somebody's role. */
  updateParticipant(store: LiveEventStore, update: MemberUpdate = {}) {
    const { user: userId = '', role, isMuted, isBlocked } = update;
    const isUser = userId === session.userId;
    const { wantsToSpeak } = store;
    runInAction(() => {
      const known = store.participants.get(userId);
      if (known) store.participants.set(userId, { ...known, role: role ?? known.role, isMuted });
      // He has been answered, by this host or another.
      store.speakingRequestsMap.delete(userId);
      if (isUser && role) Object.assign(store, { role, wantsToSpeak: false });
      if (isUser && role === 'member') store.askedToSpeak = false;
      if (store.isHost) store.activeSpeakersMutedMap.set(userId, isMuted ?? true);
    });
    if (!isUser) return;
    if (isBlocked) store.blockUserAlert();
    else if (role === 'member' || (role === 'speaker' && isMuted !== false)) {
      store.timesMuted++;
      void RtcCommManager.mute();
    } else if (role === 'speaker' && wantsToSpeak) void RtcCommManager.unmute();
    else if (role === 'speaker' && store.isMuted) roles.offerToUnmute(store);
  },

  onRoleUpdated(store: LiveEventStore, update?: MemberUpdate) {
    const isLetUp = store.role === 'member' && update?.role === 'speaker' && update.user === session.userId;
    const isOnAir = update?.isMuted === false;
    // Who has not asked is asked below instead.
    if (isLetUp && (store.wantsToSpeak || !isOnAir)) {
      const microphone = isOnAir ? 'Your microphone is on.' : 'Remember to unmute yourself.';
      dialogs.alert("You're a speaker!", `You can speak now. ${microphone} This event may be recorded.`);
    }
    roles.updateParticipant(store, update);
  },

  /** A host can silence a speaker, but nobody goes on air without wanting it. */
  offerToUnmute(store: LiveEventStore) {
    dialogs.alert('The host asks you to speak', 'Your microphone is still off.', [
      { text: 'Stay muted', style: 'cancel', onPress: () => void roles.tellMicrophone(store, true).catch(() => {}) },
      { text: 'Unmute', onPress: () => void RtcCommManager.unmute() },
    ]);
  },

  /** Nobody is heard before the service knows that the microphone is on. */
  async tellMicrophone(store: LiveEventStore, isMuted: boolean) {
    const { clubEvent, microphoneTold } = store;
    if (!clubEvent) return;
    const told = microphoneTold.then(() =>
      ClubsService.updateMember(clubEvent, { isMuted, user: { _id: session.userId } }),
    );
    store.microphoneTold = told.catch(() => {});
    await told;
  },

  async toggleMute(store: LiveEventStore, onUnmuted?: () => void) {
    if (!store.isMuted) {
      void RtcCommManager.mute();
      report(store, 'Event Muted');
      await roles.tellMicrophone(store, true).catch(() => {});
      return;
    }
    const { stay } = store;
    const { accepted } = await verifyMicPermissions(store);
    if (!accepted || stay !== store.stay) return;
    const { timesMuted } = store;
    const isWanted = () => store.stay === stay && store.timesMuted === timesMuted;
    const isOn = await roles.tellMicrophone(store, false).then(
      () => isWanted() && RtcCommManager.unmute(),
      () => false,
    );
    if (!isWanted()) return;
    if (!isOn) return dialogs.alert('Oops', 'Your microphone could not be switched on. Please try again.');
    onUnmuted?.();
    report(store, 'Event Unmuted');
  },

  onParticipantMutedChanged(store: LiveEventStore, { participant, muted }: { participant: string; muted: boolean }) {
    if (participant === session.userId) runInAction(() => void (store.isMuted = muted));
  },
  /** Somebody has switched his own microphone. */
  onMicChanged(store: LiveEventStore, { user, isMuted }: { user?: User; isMuted?: boolean } = {}) {
    if (user) runInAction(() => void store.activeSpeakersMutedMap.set(user._id, isMuted !== false));
  },

  setOutputToSpeaker(store: LiveEventStore) {
    runInAction(() => void (store.usingSpeakerOutput = true));
    RtcCommManager.setEnableSpeakerPhone(true);
  },
  /** Silences everybody for the user, or lets them be heard again. */
  toggleSpeakerOutput(store: LiveEventStore) {
    const isOn = !store.usingSpeakerOutput;
    runInAction(() => {
      store.usingSpeakerOutput = isOn;
      store.hasSilencedRoom = !isOn;
    });
    if (isOn) RtcCommManager.unmuteRemoteAudio();
    else RtcCommManager.muteRemoteAudio();
  },
};
