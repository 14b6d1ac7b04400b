import { makeAutoObservable, runInAction } from 'mobx';
import { AppState } from 'react-native';
import { liveEvents } from '@/analytics/events/liveEvents';
import { ClubsService } from '@/api/ClubsService';
import type { Pushes, PushListeners } from '@/api/pushes';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { TraceHelper } from '@/core/traces/TraceHelper';
import type { Club, ClubEvent, Failure } from '@/core/types';
import { promptQueue } from '@/nav/promptQueue';
import { dialogs } from '@/platform/dialogs';
import { startGrace } from '@/platform/doubleTaps';
import { haptics } from '@/platform/haptics';
import { events } from '@/records/tables';
import { session } from '@/session/session';
import { CALL_STATE, type CallState } from '../rtc/ClubEventConstants';
import { RtcCommManager, type CallReports } from '../rtc/RtcCommManager';
import type { Chat } from './Chat';
import type { CurrentEvent } from './CurrentEvent';
import { canJoinEvent } from './doors';
import { announceEnd, showBlocked, showEnd, showJoinError, type LeftEvent } from './endings';
import { verifyMicPermissions } from './microphone';
import type { People } from './People';
import {
  BLOCKED,
  codeOf,
  ENDED,
  enterService,
  GONE,
  groupOf,
  isShutOut,
  leaveService,
  NO_HUB,
  type Entrance,
} from './requests';
import type { Stage } from './Stage';

const { CLUB_EVENTS } = Constants;
const RETRY_DELAY_MS = 5000;
/** Android also replaces the app's window, for example to adapt it to a new text size. The new one opens by then. */
const NEW_WINDOW_MS = 3000;

export class Call {
  callState: CallState = CALL_STATE.DISCONNECTED;
  /** Whether the user has entered the event, with or without audio. */
  isSettled = false;
  joinedCallTime = undefined as number | undefined;
  /** Keeps the loading cover up after joining, so that users can read the recording notice. */
  joiningMessage = true;
  hasAlertedLive = false;
  hasSeenFeaturedAttachmentsWalkthrough = false;
  /** Whether the room is the frontmost screen. */
  viewingEventDetail = false;
  /** The pending request to leave an event, if there is one. */
  private leaving?: Promise<ClubEvent | null>;
  private windowTimer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly current: CurrentEvent,
    private readonly people: People,
    private readonly stage: Stage,
    private readonly chat: Chat,
  ) {
    makeAutoObservable<this, 'current' | 'people' | 'stage' | 'chat' | 'leaving' | 'windowTimer'>(
      this,
      { current: false, people: false, stage: false, chat: false, leaving: false, windowTimer: false },
      { deep: false, autoBind: true },
    );
  }

  /**
   * Clears the event's state. Keeps `viewingEventDetail`, because the room's screen may still be open. That screen
   * clears the flag when it closes.
   */
  reset() {
    for (const part of [this.current, this.people, this.stage, this.chat]) part.reset();
    this.callState = CALL_STATE.DISCONNECTED;
    this.isSettled = false;
    this.joinedCallTime = undefined;
    this.joiningMessage = true;
    this.hasAlertedLive = false;
    this.hasSeenFeaturedAttachmentsWalkthrough = false;
  }

  get showLiveEventStatus() {
    return !this.viewingEventDetail;
  }
  get isOnCall() {
    return this.callState === CALL_STATE.CONNECTED;
  }
  /** Whether the user may speak. Stays true while reconnecting, so that the microphone button doesn't disappear. */
  get isOnStage() {
    const { DISCONNECTED, CONNECTING, WAITING } = CALL_STATE;
    const isCut = [DISCONNECTED, CONNECTING, WAITING].some((state) => state === this.callState);
    return this.current.isEventLive && this.current.role !== 'member' && !isCut;
  }
  isOnCallWithEvent(event: ClubEvent) {
    return this.isOnCall && this.current.isIn(event._id);
  }

  setCallState(state: CallState) {
    this.callState = state;
    if (state !== 'Connecting' && state !== 'Disconnected') this.isSettled = true;
    if (state !== 'Connected') this.people.silence();
  }
  setViewingEventDetail(isViewing: boolean) {
    this.viewingEventDetail = isViewing;
  }
  setJoiningMessage(isShown: boolean) {
    this.joiningMessage = isShown;
  }
  setHasSeenFeaturedAttachmentsWalkthrough(hasSeen: boolean) {
    this.hasSeenFeaturedAttachmentsWalkthrough = hasSeen;
  }

  // Joining

  async joinEvent(given: { clubEvent: ClubEvent; club?: Club | null }) {
    const { clubEvent } = given;
    // `isIn` is also true while the user is still joining or has no sound.
    if (!canJoinEvent(clubEvent) || this.current.isIn(clubEvent._id)) return;
    const trace = TraceHelper.startTrace('clubEvent.connection');
    void this.leaveEvent();
    const isSameVisit = this.current.beginVisit();
    const club = given.club ?? (await groupOf(clubEvent));
    if (!isSameVisit()) return;
    this.current.set(clubEvent, club);
    this.current.report('Try to Join Event');
    try {
      const [, entrance] = await Promise.all([this.connectEvent(), enterService(clubEvent)]);
      if (!isSameVisit()) return;
      this.enter(entrance);
      void RtcCommManager.loadMembers();
      await this.joinVoice();
      if (!isSameVisit()) return;
      liveEvents.joinedLiveEvent({ clubEvent, club, origin: `Group Details | ${club?.name ?? ''}` });
      void trace.then((one) => TraceHelper.stopTrace(one));
    } catch (error) {
      if (isSameVisit()) this.fail(error);
    }
  }

  /** Opens the hub, through which the server reports what happens in the event. */
  async connectEvent() {
    const { clubEvent } = this.current;
    const isSameVisit = this.current.createCheck();
    const reply =
      clubEvent && (await RtcCommManager.connectEvent(clubEvent, this.hubHandlers(), () => void this.comeBack()));
    if (!reply) throw Object.assign(new Error(NO_HUB), { code: NO_HUB });
    if (!isSameVisit()) return reply;
    const known = Object.entries(reply.clubEvent ?? {}).filter(([, value]) => value !== undefined && value !== null);
    this.current.setConnection(reply.chattyThread, reply.config);
    this.current.updateClubEventData(Object.fromEntries(known));
    return reply;
  }

  private hubHandlers(): PushListeners {
    const { current, people, stage, chat } = this;
    const isSameVisit = current.createCheck();
    const during =
      <T>(handle: (message: T) => void) =>
      (message: T) => {
        if (isSameVisit() && message) handle(message);
      };
    return {
      eventState: during(this.onEventState),
      eventChanged: during(({ clubEvent }) => {
        current.updateClubEventData(clubEvent);
        stage.muteInWaitingRoom();
        events.upsert(clubEvent); // for the event's details and its group's page
      }),
      memberJoined: during(people.onMemberJoined),
      memberLeft: during(people.onMemberLeft),
      requestSpeaking: during(people.addSpeakingRequest),
      roleUpdated: during((update) => {
        if (update.isBlocked && update.user === session.userId) this.blockUserAlert();
        else stage.onRoleUpdated(update);
        if (update.user === session.userId && update.role === 'host') void this.refetchOwner();
      }),
      micChanged: during(people.onMicChanged),
      newMessage: during(({ message }) => chat.addMessage(message)),
      youAreBlocked: during(({ userId, isOwnChoice }) => {
        if (userId !== session.userId) return;
        // Users who leave a private group also leave its event, and don't need an explanation.
        if (isOwnChoice) void this.leaveEvent();
        else this.blockUserAlert();
      }),
    };
  }

  /**
   * Refetches the event's owner. If the owner leaves the event's private group, for example, the group's owner takes
   * over the event, even while it is live.
   */
  private async refetchOwner() {
    const { clubEvent } = this.current;
    const isSameVisit = this.current.createCheck();
    const event = await ClubsService.getEventDetailAsync(clubEvent?._id ?? '').catch(() => null);
    if (event && isSameVisit()) this.current.updateClubEventData({ owner: event.owner });
  }

  private enter({ role, isMuted, clubEvent, thread }: Entrance) {
    const { featuredSpeakers, owner, attachments, liveChatItems } = this.current.clubEvent ?? {};
    const shown = { featuredSpeakers, owner, attachments, liveChatItems };
    const known = Object.entries(shown).filter(([, value]) => value !== undefined);
    this.current.setRole(role);
    const updated = { ...clubEvent, ...Object.fromEntries(known), ...(role === 'host' && { live: true }) };
    this.current.set(updated, this.current.club);
    this.hasSeenFeaturedAttachmentsWalkthrough = role !== 'member' || !this.current.attachments.length;
    this.stage.enter(role, isMuted);
    this.chat.setThread(thread);
  }

  /**
   * Joins the voice channel. If that fails, the user can still read and chat. The same applies to a host or speaker who
   * hasn't given the app access to the microphone.
   */
  async joinVoice() {
    const { clubEvent, role } = this.current;
    const isSameVisit = this.current.createCheck();
    if (!clubEvent) return;
    if (role !== 'member' && !(await verifyMicPermissions(this.current)).accepted) {
      if (isSameVisit()) this.setCallState('Waiting');
      return;
    }
    if (!isSameVisit()) return;
    this.stage.unsilenceRoom();
    const notice = { title: 'Group Call In Progress', text: clubEvent.name ?? '' };
    try {
      await RtcCommManager.joinCall(clubEvent, notice, this.stage.isMuted);
      if (isSameVisit()) runInAction(() => void (this.joinedCallTime ??= Date.now()));
    } catch {
      if (isSameVisit()) this.setCallState('Failed');
    }
  }

  /** After reconnecting, refetches the user's role, the participants and the messages. */
  private async comeBack() {
    const { clubEvent } = this.current;
    const isSameVisit = this.current.createCheck();
    if (!clubEvent) return;
    try {
      const { role, isMuted, clubEvent: updated, thread } = await enterService(clubEvent);
      if (!isSameVisit()) return;
      runInAction(() => {
        this.current.updateClubEventData(updated);
        this.chat.setThread(thread);
        this.people.forgetParticipants();
      });
      this.stage.comeBack(role, isMuted);
      this.stage.muteInWaitingRoom();
      await RtcCommManager.loadMembers();
      if (this.callState === 'Failed') await this.joinVoice();
    } catch (error) {
      if (!isSameVisit()) return;
      const code = codeOf(error);
      if (code === ENDED) this.conclude(clubEvent);
      else if (code === BLOCKED) this.blockUserAlert();
      else if (code === GONE) this.fail(error);
      else setTimeout(() => isSameVisit() && void this.comeBack(), RETRY_DELAY_MS);
    }
  }

  /** Explains why the user couldn't join, then closes the room. */
  private fail(failure: unknown) {
    const code = codeOf(failure);
    const { clubEvent } = this.current;
    const { message, error } = (failure ?? {}) as { message?: string; error?: Failure };
    this.current.report('Failed to Join Event', { exception: message ?? JSON.stringify(error ?? {}) });
    if (clubEvent && isShutOut(failure)) {
      void this.leaveEvent();
      announceEnd({ ...clubEvent, ended: true });
    }
    const closeRoom = () => {
      void this.leaveEvent();
      EventEmitterManager.emit(null, CLUB_EVENTS.TOGGLE_CLUB_EVENT);
    };
    showJoinError(code, error, closeRoom);
  }

  // Leaving

  /**
   * Ends the call on this device immediately, even if the server can't be reached. Hosts can also end the event for
   * everyone. Resolves to the server's record of the event, or to null on failure.
   */
  async leaveEvent(endEvent = false): Promise<ClubEvent | null | undefined> {
    const { clubEvent, club } = this.current;
    if (!clubEvent) return this.leaving;
    liveEvents.leftLiveEvent({
      clubEvent,
      club,
      origin: `Group Details | ${club?.name ?? ''}`,
      'Call Duration': this.joinedCallTime ? (Date.now() - this.joinedCallTime) / 1000 : 0,
    });
    const event = { clubEvent, club, itemCount: this.itemCount };
    RtcCommManager.endCall();
    this.reset();
    const leaving = leaveService(clubEvent, endEvent);
    this.leaving = leaving;
    void RtcCommManager.disconnectEvent();
    const left = await leaving;
    if (this.leaving === leaving) this.leaving = undefined;
    if (endEvent) this.finish(event, left);
    return left;
  }

  /**
   * Call when the app's window opens, and the returned function when it closes. Leaves the event once the user has
   * closed the app, because Android would keep it running during a call, with the microphone on.
   */
  followWindow() {
    clearTimeout(this.windowTimer);
    return () => {
      if (this.current.clubEvent) this.windowTimer = setTimeout(() => void this.leaveEvent(), NEW_WINDOW_MS);
    };
  }

  /**
   * Leaves the event on sign-out. Also discards the promise in `leaving`, because it never settles after a sign-out,
   * and the next user could wait for it forever.
   */
  leaveForSignOut() {
    void this.leaveEvent();
    this.leaving = undefined;
    this.stage.forgetRequests();
  }

  private get itemCount() {
    return this.current.attachments.length + this.current.liveChatItems.length;
  }

  /** Tells the host that the event has ended or, if the request failed, that it continues for the others. */
  private finish(event: LeftEvent, left: ClubEvent | null) {
    if (left) return showEnd({ ...event, clubEvent: { ...event.clubEvent, ...left, ended: true } });
    const tryAgain = async () => this.finish(event, await leaveService(event.clubEvent, true));
    dialogs.alert('The event is still running', 'You left, but it could not be ended for everyone else.', [
      { text: 'Not now', style: 'cancel' },
      { text: 'Try again', onPress: () => void tryAgain() },
    ]);
  }

  async cancelEvent() {
    const { clubEvent, club } = this.current;
    if (!clubEvent) return { cancelled: false };
    const cancelled = await new Promise<ClubEvent | null>((resolve) => {
      ClubsService.cancelEvent(clubEvent._id, (error, event) => resolve((!error && event?.archived && event) || null));
    });
    if (!cancelled) return { cancelled: false };
    announceEnd({ ...clubEvent, ...cancelled });
    liveEvents.canceledEvent({ clubEvent, club, origin: `Group Event Details | ${clubEvent.name}` });
    return { cancelled: true };
  }

  private onEventState({ isLive, clubEvent }: Pushes['eventState']) {
    if (!isLive) return this.conclude(clubEvent);
    this.current.updateClubEventData({ live: true });
    if (this.hasAlertedLive || this.callState === 'Disconnected') return;
    this.hasAlertedLive = true;
    const isSameVisit = this.current.createCheck();
    const isDue = () => isSameVisit() && this.current.isEventLive;
    // On a locked phone, the alert would stay open until after the event.
    const isUntimely = () => AppState.currentState === 'background';
    if (!this.current.isHost) promptQueue.alert('Event is live', 'Event is live', { isDue, isUntimely });
  }

  /** Leaves an event that has ended for everyone. */
  private conclude(ended?: ClubEvent) {
    const { clubEvent, club } = this.current;
    if (!clubEvent) return;
    const { itemCount } = this;
    void this.leaveEvent();
    startGrace();
    showEnd({ clubEvent: { ...clubEvent, ...ended, ended: true }, club, itemCount });
  }

  /** Leaves the event and tells the user that they have been blocked or removed. */
  blockUserAlert() {
    const { clubEvent } = this.current;
    if (!clubEvent) return;
    haptics.impact('heavy');
    void this.leaveEvent();
    announceEnd({ ...clubEvent, ended: true });
    showBlocked();
  }

  // The connection

  onCallStateUpdated({ state, reason, uid }: CallReports['callStateUpdated']) {
    if (!this.current.clubEvent) return;
    // The voice engine reports a connection twice: as a change of state, and with the user's `uid`.
    const isKnown = state === 'Connected' && this.isOnCall;
    this.setCallState(state ?? 'Disconnected');
    if (state === 'Connected' && uid !== undefined) {
      this.people.checkCurrentUserParticipation(uid);
      this.stage.setOutputToSpeaker();
    }
    if (state === 'Disconnected') this.people.removeCurrentUserParticipation();
    EventEmitterManager.emit(null, CLUB_EVENTS.EVENT_STATUS_UPDATED);
    if (!isKnown) this.current.report('Call State Updated', { state, reason });
  }
}
