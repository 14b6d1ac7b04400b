import { runInAction, toJS } from 'mobx';
import { liveEvents } from '@/analytics/events/liveEvents';
import { ChatService } from '@/api/ChatService';
import { ClubsService } from '@/api/ClubsService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { TraceHelper } from '@/core/traces/TraceHelper';
import type { Club, ClubEvent, Failure, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { promptQueue } from '@/nav/promptQueue';
import { dialogs } from '@/platform/dialogs';
import { haptics } from '@/platform/haptics';
import { events } from '@/records/tables';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import type { LiveEventStore } from '../LiveEventStore';
import { TABS } from '../rtc/ClubEventConstants';
import { RtcCommManager, type CallReports } from '../rtc/RtcCommManager';
import { chat } from './chat';
import { verifyMicPermissions } from './microphone';
import { people } from './people';
import { report } from './reports';
import { roles } from './roles';

const { CLUB_EVENTS, DISCOVER_BANDS } = Constants;
const BLOCKED = 4012;
const ENDED = 4013;
export const NO_HUB = 'SIG_CONNECT_ERROR';
const RETURN_AGAIN_MS = 5000;

/** The code of the service's error, however deep it lies. */
const codeOf = (failure: unknown) => {
  const { error, code } = (failure ?? {}) as { error?: { code?: unknown }; code?: unknown };
  return error?.code ?? code;
};

/** Whoever comes from the inbox brings no group. */
const groupOf = ({ club }: ClubEvent) =>
  new Promise<Club | null>((resolve) => {
    if (typeof club === 'string') ClubsService.getById(club, (_error, found) => resolve(found ?? null));
    else resolve(club ?? null);
  });

type Entrance = Awaited<ReturnType<typeof enterService>>;

/** Enters the user among the event's members and into its conversation. */
async function enterService(event: ClubEvent) {
  const [{ role, isMuted, clubEvent }, { thread }] = await Promise.all([
    ClubsService.joinEvent(event),
    ChatService.joinChatThreadByBelongsTo(event._id),
  ]);
  if (!role || !thread) throw new Error('joinEvent returned invalid response');
  return { role, isMuted, clubEvent: clubEvent ?? event, thread };
}

/** Gives the event as the service has it then, or nothing when it was not told. */
const tellLeft = (event: ClubEvent, endEvent: boolean) =>
  ClubsService.leaveEvent(event, endEvent).then(
    (left) => left,
    () => null,
  );

function announceEnd(clubEvent: ClubEvent) {
  events.upsert(clubEvent);
  EventEmitterManager.emit(null, CLUB_EVENTS.EVENT_ENDED, { clubEvent });
  EventEmitterManager.emit(null, DISCOVER_BANDS.EVENTS);
}

/** The way into a live event and out of it. */
export const joining = {
  async joinEvent(store: LiveEventStore, given: { clubEvent: ClubEvent; club?: Club | null }) {
    const { clubEvent } = given;
    if (!store.canJoinEvent(clubEvent) || store.isOnCallWithEvent(clubEvent)) return;
    // Still on the way in, or connected without sound.
    if (store.clubEvent?._id === clubEvent._id) return;
    const trace = TraceHelper.startTrace('clubEvent.connection');
    void joining.leaveEvent(store);
    const stay = ++store.stay;
    const isHere = () => stay === store.stay;
    const club = given.club ?? (await groupOf(clubEvent));
    if (!isHere()) return;
    report({ clubEvent, club }, 'Try to Join Event');
    runInAction(() => Object.assign(store, { joiningMessage: true, clubEvent: toJS(clubEvent), club: toJS(club) }));
    try {
      const [, entrance] = await Promise.all([store.connectEvent(), enterService(clubEvent)]);
      if (!isHere()) return;
      joining.enter(store, entrance);
      void RtcCommManager.loadMembers();
      await joining.joinVoice(store);
      if (!isHere()) return;
      liveEvents.joinedLiveEvent({ clubEvent, club, origin: `Group Details | ${club?.name ?? ''}` });
      void trace.then((one) => TraceHelper.stopTrace(one));
    } catch (error) {
      if (isHere()) joining.fail(store, error);
    }
  },

  /** The service has let the user in. */
  enter(store: LiveEventStore, { role, isMuted, clubEvent, thread }: Entrance) {
    runInAction(() => {
      const { featuredSpeakers, owner, attachments, liveChatItems } = store.clubEvent ?? {};
      const shown = { featuredSpeakers, owner, attachments, liveChatItems };
      const known = Object.entries(shown).filter(([, value]) => value !== undefined);
      const isPresenter = role !== 'member';
      Object.assign(store, {
        activeTab: TABS.CHAT,
        showPip: false,
        newAttachmentIds: [],
        role,
        clubEvent: { ...clubEvent, ...Object.fromEntries(known), ...(role === 'host' && { live: true }) },
        showAllParticipants: false,
      });
      store.hasSeenFeaturedAttachmentsWalkthrough = isPresenter || !store.attachments.length;
      // A page that was only loaded again must not undo his mute.
      store.isMuted = !(role === 'host' && store.isEventOwner) || isMuted === true;
      chat.take(store, thread);
    });
    if (role !== 'member' && store.isMuted && isMuted === false) void roles.tellMicrophone(store, true).catch(() => {});
  },

  /** Enters the voice channel. Without it, or without a microphone for those on the stage, one still reads and chats. */
  async joinVoice(store: LiveEventStore) {
    const { clubEvent, stay } = store;
    if (!clubEvent) return;
    if (store.role !== 'member' && !(await verifyMicPermissions(store)).accepted) {
      if (stay === store.stay) store.setCallState('Waiting');
      return;
    }
    if (stay !== store.stay) return;
    const notice = { title: 'Group Call In Progress', text: clubEvent.name ?? '' };
    RtcCommManager.unmuteRemoteAudio();
    runInAction(() => void (store.hasSilencedRoom = false));
    try {
      await RtcCommManager.joinCall(clubEvent, notice, store.isMuted);
      if (stay === store.stay) runInAction(() => void (store.joinedCallTime ??= Date.now()));
    } catch {
      if (stay === store.stay) store.setCallState('Failed');
    }
  },

  /** After a time without connection: the role, the people and what was said meanwhile. */
  async comeBack(store: LiveEventStore) {
    const { clubEvent, stay } = store;
    if (!clubEvent) return;
    try {
      const { role, isMuted, clubEvent: now, thread } = await enterService(clubEvent);
      if (stay !== store.stay) return;
      runInAction(() => {
        store.updateClubEventData(now);
        chat.take(store, thread);
        store.participants.clear();
        store.hasInitialCount = false;
        store.totalCount = 0;
      });
      // A host may have taken the stage or the microphone away meanwhile.
      const isSilenced = role === 'speaker' && isMuted && !store.isMuted;
      if (role !== store.role || isSilenced) roles.onRoleUpdated(store, { user: session.userId, role });
      else if (!store.isMuted) void roles.tellMicrophone(store, false).catch(() => {});
      await RtcCommManager.loadMembers();
      if (store.callState === 'Failed') await joining.joinVoice(store);
    } catch (error) {
      if (stay !== store.stay) return;
      if (codeOf(error) === ENDED) joining.conclude(store, clubEvent);
      else if (codeOf(error) === BLOCKED) joining.blockUserAlert(store);
      else setTimeout(() => stay === store.stay && void joining.comeBack(store), RETURN_AGAIN_MS);
    }
  },

  /** Ends voice and hub on this device at once, whatever the service says; gives the event as the service has it then. */
  async leaveEvent(store: LiveEventStore, endEvent = false): Promise<ClubEvent | null | undefined> {
    const { clubEvent, club, joinedCallTime } = store;
    if (!clubEvent) return store.leaving;
    liveEvents.leftLiveEvent({
      clubEvent,
      club,
      origin: `Group Details | ${club?.name ?? ''}`,
      'Call Duration': joinedCallTime ? (Date.now() - joinedCallTime) / 1000 : 0,
    });
    RtcCommManager.endCall();
    const count = store.attachments.length + store.liveChatItems.length;
    store.reset();
    const leaving = tellLeft(clubEvent, endEvent);
    store.leaving = leaving;
    void RtcCommManager.disconnectEvent();
    const left = await leaving;
    if (store.leaving === leaving) store.leaving = undefined;
    if (endEvent) joining.finish({ clubEvent, club, count }, left);
    return left;
  },

  /** The host has ended the event, unless the service did not hear of it: the others are still in there then. */
  finish(about: { clubEvent: ClubEvent; club: Club | null; count: number }, left: ClubEvent | null) {
    const { clubEvent, club, count } = about;
    if (left) return joining.showEnd({ ...clubEvent, ...left, ended: true }, club, count);
    const tryAgain = async () => joining.finish(about, await tellLeft(clubEvent, true));
    dialogs.alert('The event still runs', 'You have left, but it could not be ended for the others.', [
      { text: 'Not now', style: 'cancel' },
      { text: 'Try again', onPress: () => void tryAgain() },
    ]);
  },

  async cancelEvent(store: LiveEventStore) {
    const { clubEvent, club } = store;
    if (!clubEvent) return { cancelled: false };
    const cancelled = await new Promise<ClubEvent | null>((resolve) => {
      ClubsService.cancelEvent(clubEvent._id, (error, event) => resolve((!error && event?.archived && event) || null));
    });
    if (!cancelled) return { cancelled: false };
    announceEnd({ ...clubEvent, ...cancelled });
    liveEvents.canceledEvent({ clubEvent, club, origin: `Group Event Details | ${clubEvent.name}` });
    return { cancelled: true };
  },

  onEventState(store: LiveEventStore, { isLive, clubEvent }: { isLive?: boolean; clubEvent?: ClubEvent } = {}) {
    if (!store.clubEvent) return;
    if (!isLive) return joining.conclude(store, clubEvent ?? store.clubEvent);
    store.updateClubEventData({ live: true });
    if (store.hasAlertedLive || store.callState === 'Disconnected') return;
    runInAction(() => void (store.hasAlertedLive = true));
    if (store.role !== 'host') promptQueue.alert('Event is live', 'Event is live');
  },

  /** The event is over for everybody. */
  conclude(store: LiveEventStore, ended: ClubEvent) {
    const { clubEvent, club } = store;
    const count = store.attachments.length + store.liveChatItems.length;
    void joining.leaveEvent(store);
    joining.showEnd({ ...clubEvent, ...ended, ended: true }, club, count);
  },

  /** Thanks for coming, with the list of what was shown when there is one to speak of. */
  showEnd(clubEvent: ClubEvent, club: Club | null, count: number) {
    announceEnd(clubEvent);
    const tell = (eventName: string) => report({ clubEvent, club }, eventName);
    tell('Viewed Post Event Modal');
    const seeEvents = () => {
      tell('Clicked See Upcoming Events');
      push('ListOfEvents', {});
    };
    const withList = !club?.isPrivate && count > 2;
    push('ClubEventModal', {
      image: ZephrinImages.EventEnded,
      ...(withList
        ? {
            title: 'Event Concluded',
            description: 'Thanks for coming. Check out this list we made for you.',
            list: {},
            clubEvent,
            ctaButton: 'See Details',
            ctaAction(list: List) {
              tell('Clicked See List From Event');
              push('ListDetail', { list: { ...list } });
            },
            dismissButton: 'Go to events',
            dismissAction: seeEvents,
          }
        : {
            title: 'Thanks for coming',
            description: 'This event has concluded. Check out more events coming soon.',
            ctaButton: 'See upcoming events',
            ctaAction: seeEvents,
            dismissAction: () => tell('Closed Post Event Modal'),
          }),
    });
  },

  /** The host has sent the user out. */
  blockUserAlert(store: LiveEventStore) {
    const { clubEvent } = store;
    if (!clubEvent) return;
    haptics.impact('heavy');
    void joining.leaveEvent(store);
    announceEnd({ ...clubEvent, ended: true });
    overlays.alert('You Have Been Blocked', 'The host has blocked/removed you from this event', [{ text: 'OK' }], {
      cancelable: false,
      type: 'Blocked User',
      origin: 'Club Event',
    });
  },

  /** Says why the user isn't in, and leads him out of the room. */
  fail(store: LiveEventStore, failure: unknown) {
    const code = codeOf(failure);
    const { clubEvent } = store;
    const { message, error } = (failure ?? {}) as { message?: string; error?: Failure };
    report(store, 'Failed to Join Event', { exception: message ?? JSON.stringify(error ?? {}) });
    const isOver = code === ENDED || code === BLOCKED;
    if (isOver && clubEvent) {
      void joining.leaveEvent(store);
      announceEnd({ ...clubEvent, ended: true });
    }
    const words = {
      [ENDED]: 'Event has ended.',
      [BLOCKED]: 'You have been blocked from joining this event.',
      [NO_HUB]: 'Could not connect to event',
    }[String(code)];
    const closeRoom = () => {
      void joining.leaveEvent(store);
      EventEmitterManager.emit(null, CLUB_EVENTS.TOGGLE_CLUB_EVENT);
    };
    overlays.alert(
      'Error Joining Event',
      words ?? 'The event is currently full. Please try again in a few minutes.',
      [{ text: 'OK', onPress: closeRoom }],
      { cancelable: false, type: 'Join Event Failure', origin: 'Club Event' },
    );
  },

  onCallStateUpdated(store: LiveEventStore, { state, reason, uid }: CallReports['callStateUpdated']) {
    if (!store.clubEvent) return;
    store.setCallState(state ?? 'Disconnected');
    if (state === 'Connected' && uid !== undefined) {
      people.checkCurrentUserParticipation(store, uid);
      roles.setOutputToSpeaker(store);
    }
    if (state === 'Disconnected') people.removeCurrentUserParticipation(store);
    EventEmitterManager.emit(null, CLUB_EVENTS.EVENT_STATUS_UPDATED);
    report(store, 'Call State Updated', { state, reason });
  },
};
