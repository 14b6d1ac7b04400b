import { calendarTime } from '@/core/calendarTime';
import { isMember } from '@/core/members';
import { idOf } from '@/core/refs';
import type { ClubEvent } from '@/core/types';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';

const MINUTE_MS = 60_000;
const EARLY_ENTRY_MS = 2 * MINUTE_MS;
const PRESENTERS_EARLY_ENTRY_MS = 6 * MINUTE_MS;

/** Whether the event has ended. Also checks the time, because the record may be hours old. */
export const isOver = ({ ended, endTime }: ClubEvent) => !!ended || Date.now() > new Date(endTime ?? NaN).getTime();

/** Says why the event can't be joined now. */
export const closedReason = (event: ClubEvent) =>
  isOver(event) ? 'Event has ended.' : `Starts ${calendarTime(event.startTime)}`;

/**
 * Returns whether an event can be joined now: from shortly before its start until its end. Hosts and speakers can join
 * earlier.
 */
export function testForEventJoin(start?: string | Date, end?: string | Date, isPresenter = false) {
  const now = Date.now();
  const early = isPresenter ? PRESENTERS_EARLY_ENTRY_MS : EARLY_ENTRY_MS;
  return now <= new Date(end ?? NaN).getTime() && now + early >= new Date(start ?? NaN).getTime();
}

export function canJoinEvent({ owner, featuredSpeakers, hosts, startTime, endTime }: ClubEvent) {
  const isPresenter =
    ownership.isOwner(idOf(owner)) || isMember(featuredSpeakers, session.userId) || isMember(hosts, session.userId);
  return testForEventJoin(startTime, endTime, isPresenter);
}
