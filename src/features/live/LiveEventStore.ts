import { action, compareShallow, computed, makeObservable, observable, observableRef } from 'mobx';
import type { SpeakingRequest } from '@/api/pushes';
/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor sets every field of `fresh` */
import type { ThreadMessage } from '@/api/routes/liveEvents';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isMember } from '@/core/members';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent, Item, User } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { CALL_STATE, TABS, type CallState, type Tab } from './rtc/ClubEventConstants';
import { RtcCommManager } from './rtc/RtcCommManager';
import { chat } from './store/chat';
import { connectEvent } from './store/hub';
import { joining } from './store/joining';
import { verifyMicPermissions } from './store/microphone';
import { people } from './store/people';
import { roles } from './store/roles';
import type { Participant, Section } from './store/types';

const MINUTE_MS = 60_000;
const SAMPLE = 40;
const PER_ROW = 4;
const NO_ITEMS: Item[] = [];

/** What every event begins with. */
const fresh = () => ({
  /** The microphone is off. It follows what the voice engine reports. */
  isMuted: true,
  chattyThread: null as object | null,
  callState: CALL_STATE.DISCONNECTED as CallState,
  /** The way in has ended, with sound or without. */
  isSettled: false,
  /** The whole audience is listed instead of some of it. */
  showAllParticipants: false,
  /** "host", "speaker" or "member". */
  role: 'member',
  joinedCallTime: undefined as number | undefined,
  usingSpeakerOutput: false,
  /** The user wants to hear nothing for now. */
  hasSilencedRoom: false,
  /** Messages, the newest first. */
  chatInfo: { messages: [] } as { threadId?: string; messages: ThreadMessage[] },
  hasAlertedLive: false,
  hasSeenFeaturedAttachmentsWalkthrough: false,
  /** The room still says that it is loading. */
  joiningMessage: true,
  activeTab: TABS.CHAT as Tab,
  /** Something was shared while the chat was in front. */
  showPip: false,
  newAttachmentIds: [] as string[],
  viewingEventDetail: false,
  totalCount: 0,
  hasInitialCount: false,
  askedToSpeak: false,
  /** He has asked for the stage, and nobody has let him up yet. */
  wantsToSpeak: false,
  localIsSpeaking: false,
  clubEvent: null as ClubEvent | null,
  club: null as Club | null,
});
type Fields = ReturnType<typeof fresh>;

const inRows = <T>(all: T[]) =>
  Array.from({ length: Math.ceil(all.length / PER_ROW) }, (_, row) => all.slice(row * PER_ROW, (row + 1) * PER_ROW));

/** Some of them, in any order. Whoever was shown before keeps his place; somebody else takes that of one who has gone. */
function sample(all: Participant[], before: Participant[]) {
  const left = new Map(all.map((one) => [one.user?._id, one]));
  const places = before.map(({ user }) => {
    const one = left.get(user?._id);
    left.delete(user?._id);
    return one;
  });
  const others = [...left.values()];
  const next = () => others.splice(Math.floor(Math.random() * others.length), 1)[0];
  return Array.from({ length: Math.min(SAMPLE, all.length) + places.length }, (_, at) => places[at] ?? next())
    .filter((one) => one !== undefined)
    .slice(0, SAMPLE);
}

export interface LiveEventStore extends Fields {}

/** The live audio event that the user is in: at most one. What it does stands in `store/`, a file for each subject. */
export class LiveEventStore {
  /** By the user's id. */
  readonly participants = observable.map<string, Participant>({}, { deep: false });
  /** The voice engine's number to the user's id. */
  readonly participantUIDMap = observable.map<number, string>();
  readonly speakingRequestsMap = observable.map<string, SpeakingRequest>({}, { deep: false });
  /** Who is heard right now. */
  readonly activeSpeakersMap = observable.map<string, boolean>();
  readonly activeSpeakersMutedMap = observable.map<string, boolean>();
  private sampled: Participant[] = [];
  acsConfig: object | null = null;
  /** Changes with each event that is entered or left: whatever answers after that is dropped. */
  stay = 0;
  /** The answer to the last leave, while it is awaited. */
  leaving?: Promise<ClubEvent | null>;
  /** How often a host has taken the microphone away: whoever was just switching it on must not be on air after that. */
  timesMuted = 0;
  /** The service learns of each switch of the microphone after the one before. */
  microphoneTold: Promise<unknown> = Promise.resolve();
  askTimer?: ReturnType<typeof setTimeout>;

  constructor(readonly rootStore: RootStore) {
    const fields = fresh();
    Object.assign(this, fields);
    makeObservable(this, {
      ...(Object.fromEntries(Object.keys(fields).map((name) => [name, observableRef])) as Record<
        keyof Fields,
        typeof observableRef
      >),
      activeParticipants: computed,
      // Somebody who comes or goes elsewhere in a full room must not have these drawn anew.
      activeHosts: computed({ equals: compareShallow }),
      activeSpeakers: computed({ equals: compareShallow }),
      activeListeners: computed({ equals: compareShallow }),
      allParticipantsForMember: computed,
      sampleListeners: computed,
      participantsForMember: computed,
      participantsForMemberChunked: computed,
      allParticipantsForMemberChunked: computed,
      participantsForHost: computed,
      allParticipantsForHost: computed,
      liveChatItems: computed,
      reset: action,
      updateClubEventData: action,
      setActiveTab: action,
      setViewingEventDetail: action,
      setJoiningMessage: action,
      setHasSeenFeaturedAttachmentsWalkthrough: action,
    });
    RtcCommManager.addListener('callStateUpdated', (report) => joining.onCallStateUpdated(this, report));
    RtcCommManager.addListener('callParticipantsUpdated', (report) => people.onCallParticipantsUpdated(this, report));
    RtcCommManager.addListener('agoraUserInfoUpdated', (report) => people.onAgoraUserUpdated(this, report));
    RtcCommManager.addListener('isMutedChanged', (report) => roles.onParticipantMutedChanged(this, report));
    RtcCommManager.addListener('activeSpeakers', (report) => people.handleActiveSpeakers(this, report));
    RtcCommManager.addListener('agoraUserJoined', (report) => people.reconnectCheck(this, report));
    EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, () => {
      void this.leaveEvent();
      // Requests don't call back after sign-out, and the next user must not wait for them.
      this.leaving = undefined;
      this.microphoneTold = Promise.resolve();
    });
  }

  reset() {
    this.stay++;
    clearTimeout(this.askTimer);
    // The room stays in front until it has closed itself.
    Object.assign(this, fresh(), { viewingEventDetail: this.viewingEventDetail });
    for (const map of [
      this.participants,
      this.participantUIDMap,
      this.speakingRequestsMap,
      this.activeSpeakersMap,
      this.activeSpeakersMutedMap,
    ])
      map.clear();
    this.acsConfig = null;
  }

  // The event

  get showLiveEventStatus() {
    return !this.viewingEventDetail;
  }
  get isOnCall() {
    return this.callState === CALL_STATE.CONNECTED;
  }
  get isHost() {
    return this.role === 'host';
  }
  get isEventOwner() {
    return ownership.isOwner(idOf(this.clubEvent?.owner));
  }
  get isEventLive() {
    return Boolean(this.clubEvent?.live);
  }
  get hasNotEnded() {
    return !this.clubEvent?.ended;
  }
  /** He may speak, and is heard as soon as the connection stands. */
  get isOnStage() {
    const { DISCONNECTED, CONNECTING, WAITING } = CALL_STATE;
    const isCut = [DISCONNECTED, CONNECTING, WAITING].some((state) => state === this.callState);
    return this.isEventLive && this.role !== 'member' && !isCut;
  }
  get isInWaitingRoom() {
    return !this.isEventLive && !this.isHost;
  }
  get attachments(): Item[] {
    return this.clubEvent?.attachments ?? NO_ITEMS;
  }
  /** What was shared in the chat, the newest first. */
  get liveChatItems(): Item[] {
    const items = this.clubEvent?.liveChatItems;
    return items ? [...items].reverse() : NO_ITEMS;
  }

  /** Whether the doors are open: shortly before the start, earlier for who runs the event or speaks, until the end. */
  testForEventJoin(start?: string | Date, end?: string | Date, isPrivileged = false) {
    const now = Date.now();
    const early = (isPrivileged ? 6 : 2) * MINUTE_MS;
    return now <= new Date(end ?? NaN).getTime() && now + early >= new Date(start ?? NaN).getTime();
  }
  canJoinEvent({ owner, featuredSpeakers, hosts, startTime, endTime }: ClubEvent) {
    const isPrivileged =
      ownership.isOwner(idOf(owner)) || isMember(featuredSpeakers, session.userId) || isMember(hosts, session.userId);
    return this.testForEventJoin(startTime, endTime, isPrivileged);
  }
  /** Whether the user is in this event, be it in its waiting room or without sound. */
  isIn = (eventId?: string) => !!eventId && this.clubEvent?._id === eventId;
  isOnCallWithEvent = (event: ClubEvent) => this.isOnCall && this.clubEvent?._id === event._id;

  verifyMicPermissions = () => verifyMicPermissions(this);
  joinEvent = (given: { clubEvent: ClubEvent; club?: Club | null }) => joining.joinEvent(this, given);
  connectEvent = () => connectEvent(this);
  /** Tries once more to hear and be heard, after that has failed. */
  joinVoice = () => joining.joinVoice(this);
  leaveEvent = (endEvent = false) => joining.leaveEvent(this, endEvent);
  blockUserAlert = () => joining.blockUserAlert(this);
  cancelEvent = () => joining.cancelEvent(this);
  updateClubEventData(fields: Partial<ClubEvent>) {
    this.clubEvent = { ...this.clubEvent, ...fields } as ClubEvent;
  }
  setCallState = action((state: CallState) => {
    this.callState = state;
    if (state !== 'Connecting' && state !== 'Disconnected') this.isSettled = true;
    if (state === 'Connected') return;
    // Nobody is heard without a connection, the user neither.
    this.localIsSpeaking = false;
    this.activeSpeakersMap.clear();
  });
  setViewingEventDetail = (isViewing: boolean) => void (this.viewingEventDetail = isViewing);
  setJoiningMessage = (isShown: boolean) => void (this.joiningMessage = isShown);
  setHasSeenFeaturedAttachmentsWalkthrough = (hasSeen: boolean) =>
    void (this.hasSeenFeaturedAttachmentsWalkthrough = hasSeen);

  // Who is there

  get activeParticipants() {
    const since = ({ createDate }: Participant) => (createDate ? new Date(createDate).getTime() : Infinity);
    const order = (one: number, other: number) => (one === other ? 0 : one - other);
    return [...this.participants.values()].sort((one, other) => order(since(one), since(other)));
  }
  get activeHosts() {
    return this.activeParticipants.filter(({ role }) => role === 'host');
  }
  get activeSpeakers() {
    return this.activeParticipants.filter(({ role, removed }) => role === 'speaker' && !removed);
  }
  get activeListeners() {
    return this.activeParticipants.filter(
      ({ role, removed, user }) => role === 'member' && !removed && !this.speakingRequestsMap.has(user?._id ?? ''),
    );
  }
  get allParticipantsForMember() {
    return [...this.activeHosts, ...this.activeSpeakers, ...this.activeListeners];
  }
  get activeParticipantsCount() {
    return this.allParticipantsForMember.length;
  }
  get sampleListeners() {
    this.sampled = sample(this.activeListeners, this.sampled);
    return this.sampled;
  }
  get participantsForMember() {
    return [...this.activeHosts, ...this.activeSpeakers, ...this.sampleListeners];
  }
  get participantsForMemberChunked() {
    return inRows(this.participantsForMember);
  }
  get allParticipantsForMemberChunked() {
    return inRows(this.allParticipantsForMember);
  }
  get speakingRequests() {
    return [...this.speakingRequestsMap.values()];
  }
  get participantsForHost(): Section[] {
    return this.sections([...this.activeHosts, ...this.activeSpeakers], this.sampleListeners);
  }
  get allParticipantsForHost(): Section[] {
    return this.sections(this.activeSpeakers, this.activeListeners);
  }
  get activeSpeakersMuted() {
    return this.activeSpeakersMutedMap;
  }
  private sections(speakers: Participant[], listeners: Participant[]): Section[] {
    return [
      { title: 'requests', data: this.speakingRequests },
      { title: 'speakers', data: speakers },
      { title: 'listeners', data: listeners },
    ];
  }
  loadMoreParticipants = () => people.loadMoreParticipants(this);

  // Who may speak, and what is heard

  askToSpeak = () => roles.askToSpeak(this);
  acceptSpeakerRequest = (request: SpeakingRequest) => roles.acceptSpeakerRequest(this, request);
  declineSpeakerRequest = (request: SpeakingRequest) => roles.declineSpeakerRequest(this, request);
  promoteToSpeaker = (userId: string) => roles.promoteToSpeaker(this, userId);
  makeListener = (userId: string) => roles.makeListener(this, userId);
  muteSpeaker = (user: User, isMuted: boolean) => roles.muteSpeaker(this, user, isMuted);
  blockUserFromCall = (userId: string) => roles.blockUserFromCall(this, userId);
  toggleMute = (onUnmuted?: () => void) => roles.toggleMute(this, onUnmuted);
  setOutputToSpeaker = () => roles.setOutputToSpeaker(this);
  toggleSpeakerOutput = () => roles.toggleSpeakerOutput(this);

  // The chat

  setActiveTab = (tab: Tab) => chat.setActiveTab(this, tab);
  sendChatMessage = (text: string, itemInfoId?: string) => chat.sendChatMessage(this, text, itemInfoId);
}
