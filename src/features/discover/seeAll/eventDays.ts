import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { calendarTime } from '@/core/calendarTime';
import type { ClubEvent } from '@/core/types';

dayjs.extend(advancedFormat);

export type Day = 'today' | 'tomorrow' | 'upcoming';

/** The day under which an event stands. One that began before today has none. */
export function dayOf({ startTime }: ClubEvent): Day | null {
  const days = dayjs(startTime).startOf('day').diff(dayjs().startOf('day'), 'day');
  if (days === 0) return 'today';
  if (days === 1) return 'tomorrow';
  return days > 1 ? 'upcoming' : null;
}

/** "Tue, Mar 5th". */
export const dateOf = (day: Day) =>
  dayjs()
    .add(day === 'tomorrow' ? 1 : 0, 'day')
    .format('ddd, MMM Do');

/** When it begins: the hour where the day is clear, a weekday within the next week, else the date. */
export const startText = ({ startTime }: ClubEvent, day: Day) =>
  day === 'upcoming' ? calendarTime(startTime) : dayjs(startTime).format('h:mm a');

export const isLive = ({ startTime, endTime }: ClubEvent) => dayjs().isAfter(startTime) && dayjs().isBefore(endTime);
