import { makeAutoObservable } from 'mobx';
import { ClubsService } from '@/api/ClubsService';
import type { SpeakingRequest } from '@/api/pushes';
import type { EventMember, MemberUpdate } from '@/api/routes/clubs';
import type { Failure, User } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { startGrace } from '@/platform/doubleTaps';
import { showChangeError } from '@/records/showChangeError';
import { session } from '@/session/session';
import { RtcCommManager, type CallReports } from '../rtc/RtcCommManager';
import type { CurrentEvent } from './CurrentEvent';
import { verifyMicPermissions } from './microphone';
import type { People } from './People';

/** How long hosts have to respond before the user can ask to speak again. */
const ASK_AGAIN_DELAY_MS = 30_000;

/** A tap on the microphone this soon after a host has muted the user may have been meant to mute it. */
const REACTION_MS = 1000;

const showFailure = (failure: unknown) => showChangeError((failure as { error?: Failure }).error ?? '');

/** The user's microphone, the room's audio, and who may speak. */
export class Stage {
  isMuted = true;
  /** Whether the user has asked to speak recently and can't ask again yet. */
  askedToSpeak = false;
  /** Whether the user has asked to speak and no host has accepted yet. */
  private wantsToSpeak = false;
  usingSpeakerOutput = false;
  hasSilencedRoom = false;
  /** Number of times a host has muted the user. A mute cancels an unmute that is still in progress. */
  private timesMuted = 0;
  private mutedByHostAt = -Infinity;
  /**
   * Resolves when the server has answered the latest `tellMicrophone` request. The next one waits for it, so that the
   * server receives them in order.
   */
  private microphoneTold: Promise<unknown> = Promise.resolve();
  private askTimer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly current: CurrentEvent,
    private readonly people: People,
  ) {
    makeAutoObservable<this, 'current' | 'people' | 'timesMuted' | 'mutedByHostAt' | 'microphoneTold' | 'askTimer'>(
      this,
      {
        current: false,
        people: false,
        timesMuted: false,
        mutedByHostAt: false,
        microphoneTold: false,
        askTimer: false,
      },
      { deep: false, autoBind: true },
    );
  }

  reset() {
    clearTimeout(this.askTimer);
    this.isMuted = true;
    this.askedToSpeak = false;
    this.wantsToSpeak = false;
    this.usingSpeakerOutput = false;
    this.hasSilencedRoom = false;
  }

  /** Call on sign-out. Pending requests never call back after that, and would block those of the next user. */
  forgetRequests() {
    this.microphoneTold = Promise.resolve();
  }

  /**
   * Call when the user enters an event. Only its owner starts with the microphone on, unless they were muted before a
   * reload.
   */
  enter(role: string, isMuted?: boolean) {
    this.isMuted = !(role === 'host' && this.current.isEventOwner) || isMuted === true;
    if (role !== 'member' && this.isMuted && isMuted === false) void this.tellMicrophone(true).catch(() => {});
  }

  /** Applies what a host changed while the user was disconnected. */
  comeBack(role: string, isMuted?: boolean) {
    const isSilenced = role === 'speaker' && isMuted && !this.isMuted;
    if (role !== this.current.role || isSilenced) this.onRoleUpdated({ user: session.userId, role });
    else if (!this.isMuted) void this.tellMicrophone(false).catch(() => {});
  }

  // The user's microphone

  /** Call when the event may have lost its only host: the waiting room has no button to turn the microphone off. */
  muteInWaitingRoom() {
    if (this.current.isInWaitingRoom && !this.isMuted) void this.toggleMute();
  }

  async toggleMute(onUnmuted?: () => void) {
    if (!this.isMuted) {
      void RtcCommManager.mute();
      this.current.report('Event Muted');
      // Don't wait for the server. Otherwise, the button would ignore presses until it has responded.
      void this.tellMicrophone(true).catch(() => {});
      return;
    }
    // The host and the user often react to the same noise. If the host mutes the user first, the user's tap must not
    // turn the microphone back on.
    if (performance.now() - this.mutedByHostAt < REACTION_MS) return;
    const isSameVisit = this.current.createCheck();
    const { accepted } = await verifyMicPermissions(this.current);
    if (!accepted || !isSameVisit()) return;
    const { timesMuted } = this;
    const isWanted = () => isSameVisit() && this.timesMuted === timesMuted;
    const isOn = await this.tellMicrophone(false).then(
      () => isWanted() && RtcCommManager.unmute(),
      () => false,
    );
    if (!isWanted()) return;
    if (!isOn) return dialogs.alert('Oops', 'Your microphone could not be switched on. Please try again.');
    onUnmuted?.();
    this.current.report('Event Unmuted');
  }

  /**
   * Tells the server whether the user is muted. Await it before unmuting, because others can't hear the user until the
   * server knows.
   */
  private async tellMicrophone(isMuted: boolean) {
    const { clubEvent } = this.current;
    if (!clubEvent) return;
    const told = this.microphoneTold.then(() =>
      ClubsService.updateMember(clubEvent, { isMuted, user: { _id: session.userId } }),
    );
    this.microphoneTold = told.catch(() => {});
    await told;
  }

  onParticipantMutedChanged({ participant, muted }: CallReports['isMutedChanged']) {
    if (participant === session.userId) this.isMuted = muted;
  }

  // The room's audio

  setOutputToSpeaker() {
    this.usingSpeakerOutput = true;
    RtcCommManager.setEnableSpeakerPhone(true);
  }
  toggleSpeakerOutput() {
    this.usingSpeakerOutput = !this.usingSpeakerOutput;
    this.hasSilencedRoom = !this.usingSpeakerOutput;
    if (this.hasSilencedRoom) RtcCommManager.muteRemoteAudio();
    else RtcCommManager.unmuteRemoteAudio();
  }
  /** Turns the other participants' audio back on. Call before joining the voice channel. */
  unsilenceRoom() {
    this.hasSilencedRoom = false;
    RtcCommManager.unmuteRemoteAudio();
  }

  // Asking to speak

  async askToSpeak() {
    const { clubEvent, role } = this.current;
    if (!clubEvent || this.askedToSpeak) return;
    const isSameVisit = this.current.createCheck();
    this.setAsked(true);
    const { accepted } = await verifyMicPermissions(this.current);
    if (!isSameVisit()) return;
    if (!accepted) return this.setAsked(false);
    // Set this before sending the request, because a host can accept before the response arrives.
    this.setAsked(true, true);
    try {
      await ClubsService.requestSpeak({ clubEvent, role });
      this.current.report('Asked to speak');
      clearTimeout(this.askTimer);
      this.askTimer = setTimeout(() => this.setAsked(false), ASK_AGAIN_DELAY_MS);
    } catch (failure) {
      if (!isSameVisit()) return;
      this.setAsked(false, false);
      showFailure(failure);
    }
  }
  private setAsked(askedToSpeak: boolean, wantsToSpeak = this.wantsToSpeak) {
    this.askedToSpeak = askedToSpeak;
    this.wantsToSpeak = wantsToSpeak;
  }

  // A host's decisions

  acceptSpeakerRequest({ requestorId }: SpeakingRequest) {
    return this.decide(requestorId, { role: 'speaker', isMuted: false }, 'Accepted speaker request');
  }
  declineSpeakerRequest({ requestorId }: SpeakingRequest) {
    this.current.report('Declined speaker request', { 'Target User Id': requestorId });
    this.people.removeSpeakingRequest(requestorId);
  }
  promoteToSpeaker(userId: string) {
    return this.decide(userId, { role: 'speaker' }, 'User is picked as speaker');
  }
  makeListener(userId: string) {
    return this.decide(userId, { role: 'member', isMuted: true }, 'User is picked as listener');
  }
  muteSpeaker({ _id }: User, isMuted: boolean) {
    const eventName = isMuted ? 'User is muted by host as speaker' : 'User is unmuted by host as speaker';
    return this.decide(_id, { role: 'speaker', isMuted }, eventName);
  }
  blockUserFromCall(userId: string) {
    return this.decide(userId, { isBlocked: true }, 'Blocked user from event');
  }

  /**
   * Sends a host's decision, and applies it once the server has accepted it. After a failure, the host can try again.
   */
  private async decide(userId: string, member: EventMember, eventName: string) {
    const { clubEvent } = this.current;
    if (!clubEvent) return;
    try {
      const reply = await ClubsService.updateMember(clubEvent, { ...member, user: { _id: userId } });
      if (!this.current.isIn(clubEvent._id)) return;
      this.current.report(eventName, { 'Target User Id': userId });
      this.updateParticipant(reply.member);
    } catch (failure) {
      if (this.current.isIn(clubEvent._id)) showFailure(failure);
    }
  }

  onRoleUpdated(update: MemberUpdate) {
    const isPromoted = this.current.role === 'member' && update.role === 'speaker' && update.user === session.userId;
    const isOnAir = update.isMuted === false;
    // If the host has unmuted a listener who didn't ask to speak, `offerToUnmute` asks for the listener's consent in
    // its own dialog instead.
    if (isPromoted && (this.wantsToSpeak || !isOnAir)) {
      const microphone = isOnAir ? 'Your microphone is on.' : 'Remember to unmute yourself.';
      dialogs.alert("You're a speaker!", `You can speak now. ${microphone} This event may be recorded.`);
    }
    this.updateParticipant(update);
  }

  updateParticipant({ user: userId = '', role, isMuted }: MemberUpdate = {}) {
    const isUser = userId === session.userId;
    if (isUser && role) this.current.setRole(role);
    this.people.updateRole(userId, role, isMuted);
    if (isUser && role) this.followRole(role, isMuted);
  }

  /** Turns the user's microphone on or off, as the new role requires, or asks the user to unmute. */
  private followRole(role: string, isMuted?: boolean) {
    const { wantsToSpeak } = this;
    this.setAsked(role !== 'member' && this.askedToSpeak, false);
    if (role === 'member' || (role === 'speaker' && isMuted !== false)) {
      this.timesMuted++;
      if (!this.isMuted) this.mutedByHostAt = performance.now();
      void RtcCommManager.mute();
    } else if (role === 'speaker' && wantsToSpeak) void RtcCommManager.unmute();
    else if (role === 'speaker' && this.isMuted) this.offerToUnmute();
  }

  /** Asks the user to unmute. Hosts can mute speakers, but can't turn on their microphones without consent. */
  private offerToUnmute() {
    startGrace();
    dialogs.alert('The host is asking you to speak', 'Your microphone is still off.', [
      { text: 'Stay muted', style: 'cancel', onPress: () => void this.tellMicrophone(true).catch(() => {}) },
      { text: 'Unmute', onPress: () => void this.acceptOffer() },
    ]);
  }
  private async acceptOffer() {
    const isSameVisit = this.current.createCheck();
    const { timesMuted } = this;
    const isWanted = () => isSameVisit() && this.timesMuted === timesMuted;
    if ((await RtcCommManager.unmute()) || !isWanted()) return;
    // The server already counts the user as unmuted.
    void this.tellMicrophone(true).catch(() => {});
    const { accepted } = await verifyMicPermissions(this.current); // explains how to allow access
    if (accepted && isWanted() && this.isMuted) await this.toggleMute();
  }
}
