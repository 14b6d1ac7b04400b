import { makeAutoObservable, toJS } from 'mobx';
import { liveEvents } from '@/analytics/events/liveEvents';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent, Item } from '@/core/types';
import { ownership } from '@/session/ownership';

const NO_ITEMS: Item[] = [];

export class CurrentEvent {
  clubEvent: ClubEvent | null = null;
  club: Club | null = null;
  /** "host", "speaker" or "member". */
  role = 'member';
  chattyThread: object | null = null;
  acsConfig: object | null = null;
  private visits = 0;

  constructor() {
    makeAutoObservable<this, 'visits'>(this, { visits: false }, { deep: false, autoBind: true });
  }

  /**
   * Returns a function that checks whether the user has stayed in the same event. Call this before an `await`, and the
   * returned function after it.
   */
  createCheck() {
    const visit = this.visits;
    return () => visit === this.visits;
  }

  /**
   * Call when the user starts to join an event. From then on, checks that were created for an earlier event return
   * false.
   */
  beginVisit() {
    this.visits++;
    return this.createCheck();
  }

  set(clubEvent: ClubEvent, club: Club | null) {
    this.clubEvent = toJS(clubEvent);
    this.club = toJS(club);
  }

  updateClubEventData(fields: Partial<ClubEvent>) {
    this.clubEvent = { ...this.clubEvent, ...fields } as ClubEvent;
  }

  setRole(role: string) {
    this.role = role;
  }

  setConnection(chattyThread?: object | null, config?: object | null) {
    this.chattyThread = chattyThread ?? null;
    this.acsConfig = config ?? null;
  }

  reset() {
    this.visits++;
    this.clubEvent = null;
    this.club = null;
    this.role = 'member';
    this.setConnection();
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
  get isInWaitingRoom() {
    return !this.isEventLive && !this.isHost;
  }
  get attachments(): Item[] {
    return this.clubEvent?.attachments ?? NO_ITEMS;
  }
  /** Items that were shared in the chat, newest first. */
  get liveChatItems(): Item[] {
    const items = this.clubEvent?.liveChatItems;
    return items ? [...items].reverse() : NO_ITEMS;
  }

  /** Whether the user is in this event, even in its waiting room or without sound. */
  isIn(eventId?: string) {
    return !!eventId && this.clubEvent?._id === eventId;
  }

  report(eventName: string, more = {}) {
    reportEvent(this, eventName, more);
  }
}

export function reportEvent(
  { clubEvent, club }: { clubEvent: ClubEvent | null; club: Club | null },
  eventName: string,
  more = {},
) {
  const origin = `Group Event Details | ${clubEvent?.name ?? ''}`;
  liveEvents.logClubEvent({ eventName, clubEvent, club, origin, ...more });
}
