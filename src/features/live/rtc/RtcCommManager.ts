import { liveEvents } from '@/analytics/events/liveEvents';
import { ClubsService } from '@/api/ClubsService';
import { Config } from '@/api/Config';
import type { PushListeners } from '@/api/pushes';
import type { EventMember } from '@/api/routes/clubs';
import type { ClubEvent } from '@/core/types';
import { callNotice } from '@/platform/callNotice';
import { fetchClient, openHub, ticketsFrom, type Hub } from '@/platform/hub';
import { LocalAudio, voice, type Speaker } from '@/platform/voice';
import { session } from '@/session/session';
import { isShutOut } from '../store/requests';
import { CALL_STATE, ClubEventConstants, type CallState } from './ClubEventConstants';

export interface CallReports {
  callStateUpdated: { state?: CallState; reason?: string; uid?: number };
  callParticipantsUpdated: {
    members?: EventMember[];
    metadata?: { total?: number };
    removedParticipants?: { uid: number }[];
  };
  agoraUserInfoUpdated: { uid: number; userId: string };
  agoraUserJoined: { uid: number };
  activeSpeakers: { speakers: Speaker[]; totalVolume: number };
  isMutedChanged: { participant: string; muted: boolean };
}

const STATES: (CallState | undefined)[] = [
  CALL_STATE.DISCONNECTED,
  CALL_STATE.DISCONNECTED,
  CALL_STATE.CONNECTING,
  CALL_STATE.CONNECTED,
  CALL_STATE.RECONNECTING,
  CALL_STATE.FAILED,
];
const REASONS: (string | undefined)[] = Object.values(ClubEventConstants.CONNECTION_CHANGE_REASON);

const VOLUME_INTERVAL_MS = 1200;
/** Departures are reported together, because many people leave at once at the end of an event. */
const DEPARTURES_DELAY_MS = 3000;
const PAGE_SIZE = 50;
/** Everyone joins as a broadcaster, because listeners may become speakers later. */
const BROADCASTER = 1;

const report = (eventName: string, clubEvent: ClubEvent, error?: unknown) =>
  liveEvents.logClubEvent({
    eventName,
    clubEvent,
    origin: `Group Event Details | ${clubEvent.name}`,
    ...(error !== undefined && { error }),
  });

/**
 * Connects the user to a live event: opens the hub through which the server reports changes, joins the voice channel
 * and loads the members.
 */
class Manager {
  private readonly listeners = new Map<keyof CallReports, Set<(report: never) => void>>();
  private hub?: Hub;
  private event?: ClubEvent;
  private notice = { title: '', text: '' };
  private isConnected = false;
  private departures: { uid: number }[] = [];
  private departureTimer?: ReturnType<typeof setTimeout>;
  private lastFetchedMember?: string;
  /** Changes whenever the user enters or leaves an event, so that responses for the previous event can be ignored. */
  private visit = 0;

  constructor() {
    voice.listen({
      onUserJoined: ({ uid }) => {
        // If the user left a moment ago, don't report it.
        this.departures = this.departures.filter((one) => one.uid !== uid);
        this.emit('agoraUserJoined', { uid });
      },
      onUserOffline: ({ uid }) => this.addDeparture(uid),
      onJoinChannelSuccess: ({ uid }) =>
        this.emit('callStateUpdated', { state: 'Connected', reason: 'JoinSuccess', uid }),
      onUserInfoUpdated: ({ uid, userAccount }) => this.emit('agoraUserInfoUpdated', { uid, userId: userAccount }),
      onAudioVolumeIndication: (volumes) => this.emit('activeSpeakers', volumes),
      onLocalAudioStateChanged: ({ state }) => {
        const muted = state !== LocalAudio.Encoding;
        if (!muted && this.isConnected) void callNotice.start(this.notice);
        this.emit('isMutedChanged', { participant: session.userId, muted });
      },
      onConnectionStateChanged: ({ state, reason }) => this.changeState(STATES[state], REASONS[reason]),
    });
  }

  addListener<Name extends keyof CallReports>(name: Name, listener: (report: CallReports[Name]) => void) {
    const all = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, all.add(listener));
    return { remove: () => void all.delete(listener) };
  }

  /**
   * Opens the event's hub and resolves to the server's response. Resolves to undefined if the response contains no URL
   * for the hub, or arrives after the user has left the event.
   */
  async connectEvent(clubEvent: ClubEvent, handlers: PushListeners, onReturn?: () => void) {
    this.closeHub();
    const visit = ++this.visit;
    this.event = clubEvent;
    this.lastFetchedMember = undefined;
    this.departures = [];
    clearTimeout(this.departureTimer);
    const admit = () => ClubsService.connectEventRTC(clubEvent, session.user);
    fetchClient().catch(() => {}); // start loading early; `openHub` reports any error
    try {
      const reply = await admit();
      if (!reply.connectionInfo || visit !== this.visit) return undefined;
      const { url, accessToken } = reply.connectionInfo;
      const admitAgain = async () => {
        try {
          return (await admit()).connectionInfo?.accessToken;
        } catch (error) {
          // The hub itself would keep trying to reconnect. `onReturn` finds out why the user can't come back, and
          // leaves the event.
          if (isShutOut(error) && visit === this.visit) onReturn?.();
          throw error;
        }
      };
      const tickets = ticketsFrom(accessToken, admitAgain);
      const hub = await openHub(new URL(url, Config.host).href, tickets, handlers, { onReturn });
      if (visit === this.visit) this.hub = hub;
      else hub.stop();
      return reply;
    } catch (error) {
      report('Connect Event Error', clubEvent, error);
      throw error;
    }
  }

  /**
   * Joins the event's voice channel, or rejects if that fails. `callStateUpdated` reports when the audio is connected.
   */
  async joinCall(clubEvent: ClubEvent, notice: { title: string; text: string }, startMuted: boolean) {
    this.notice = notice;
    const { visit } = this;
    const admit = async () => {
      const { token, url = '/hub/' } = await ClubsService.getTokenAgora(clubEvent._id, BROADCASTER);
      if (!token) throw new Error('Failed to get agora token');
      return { url: new URL(url, Config.host).href, token };
    };
    try {
      voice.reportVolumes(VOLUME_INTERVAL_MS);
      void voice.setMicrophone(!startMuted);
      await voice.join(admit);
    } catch (error) {
      // Don't leave the microphone on without a call.
      if (visit === this.visit) void voice.setMicrophone(false);
      report('Join Call Error', clubEvent, error);
      throw error;
    }
  }

  /** `mute` and `unmute` resolve to true if the microphone is in the requested state. */
  mute = () => voice.setMicrophone(false);
  unmute = () => voice.setMicrophone(true);
  muteUser = (uid: number) => voice.silence(uid, true);
  unmuteUser = (uid: number) => voice.silence(uid, false);
  muteRemoteAudio = () => voice.silenceAll(true);
  unmuteRemoteAudio = () => voice.silenceAll(false);
  setEnableSpeakerPhone = (on: boolean) => voice.setLoudspeaker(on);
  /** Sets whether the voice engine also reports when this device's user speaks. */
  setEnableVolumeDetection = (on: boolean) => voice.reportVolumes(VOLUME_INTERVAL_MS, on);

  endCall = () => voice.leave();

  /** Fetches the first page of members. Call it after joining and after reconnecting. */
  loadMembers = () => this.fetchMembers('Fetch Current Event Members Error');
  async loadMoreMembers() {
    if (this.lastFetchedMember) await this.fetchMembers('Load More Event Members Error', this.lastFetchedMember);
  }
  /** Fetches a member who isn't on the loaded pages. */
  async loadMember(userId: string) {
    const { event, visit } = this;
    if (!event) return;
    try {
      const { members } = await ClubsService.getMultipleEventMembers(event, [userId]);
      if (visit === this.visit) this.emit('callParticipantsUpdated', { members });
    } catch (error) {
      report('Fetch Current Event Members Error', event, error);
    }
  }

  async disconnectEvent() {
    const { event } = this;
    this.visit++;
    if (!this.closeHub() || !event) return;
    try {
      await ClubsService.disconnectEventRTC(event);
    } catch (error) {
      report('Disconnect Event Error', event, error);
    }
  }

  private emit<Name extends keyof CallReports>(name: Name, given: CallReports[Name]) {
    for (const listener of Array.from(this.listeners.get(name) ?? [])) listener(given as never);
  }

  private closeHub() {
    const { hub } = this;
    this.hub = undefined;
    hub?.stop();
    return Boolean(hub);
  }

  private changeState(state?: CallState, reason?: string) {
    this.isConnected = state === 'Connected';
    // Keep the call's notification while reconnecting. Without it, Android would terminate the app in the background.
    if (state === 'Connected') void callNotice.start(this.notice);
    else if (state === 'Disconnected') void callNotice.stop();
    this.emit('callStateUpdated', { state, reason });
  }

  private addDeparture(uid: number) {
    clearTimeout(this.departureTimer);
    this.departures.push({ uid });
    this.departureTimer = setTimeout(() => {
      const removedParticipants = this.departures;
      this.departures = [];
      if (removedParticipants.length) this.emit('callParticipantsUpdated', { removedParticipants });
    }, DEPARTURES_DELAY_MS);
  }

  private async fetchMembers(failure: string, after?: string) {
    const { event, visit } = this;
    if (!event) return;
    try {
      const { members = [], metadata } = await ClubsService.getEventMembers(event, after, PAGE_SIZE);
      if (visit !== this.visit) return;
      this.lastFetchedMember = members.at(-1)?._id ?? after;
      this.emit('callParticipantsUpdated', { members, metadata: metadata ?? {} });
    } catch (error) {
      report(failure, event, error);
    }
  }
}

export const RtcCommManager = new Manager();
