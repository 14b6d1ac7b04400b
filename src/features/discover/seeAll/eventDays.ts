import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { calendarTime } from '@/core/calendarTime';
import { addDays, dayOf as dateKeyOf, today } from '@/core/days';
import type { ClubEvent } from '@/core/types';

dayjs.extend(advancedFormat);

export type Day = 'today' | 'tomorrow' | 'upcoming';

/** Returns the section that lists the event, or null if the event started before today and is over. */
export function dayOf(event: ClubEvent): Day | null {
  const { startTime } = event;
  const [day, now] = [dateKeyOf(startTime ?? ''), today()];
  if (day === now) return 'today';
  if (day === addDays(now, 1)) return 'tomorrow';
  if (day > now) return 'upcoming';
  return isLive(event) ? 'today' : null;
}

/** Returns today's or tomorrow's date, such as "Tue, Mar 5th". */
export const dateOf = (day: Day) =>
  dayjs()
    .add(day === 'tomorrow' ? 1 : 0, 'day')
    .format('ddd, MMM Do');

/**
 * Returns the start time. For upcoming events, it includes the weekday, or the date if they are a week or more away.
 */
export const startText = ({ startTime }: ClubEvent, day: Day) =>
  day === 'upcoming' ? calendarTime(startTime) : dayjs(startTime).format('h:mm a');

export const isOver = ({ endTime }: ClubEvent) => !!endTime && dayjs().isAfter(endTime);

export const isLive = ({ startTime, endTime }: ClubEvent) => dayjs().isAfter(startTime) && dayjs().isBefore(endTime);
