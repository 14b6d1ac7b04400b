import dayjs from 'dayjs';
import type { Item, OpeningPeriod } from '@/core/types';

/** Returns a time of the week as a string that can be compared, such as "11100" for Monday at 11 AM. */
const inWeek = ({ day, time }: OpeningPeriod['open']) => `${day}${time}`;

/** Returns whether a place is open now, or undefined if its hours are unknown. */
export function isRestaurantOpen({ opening_hours_periods: periods }: Item): boolean | undefined {
  if (!periods) return undefined;
  const now = dayjs().format('dHHmm');
  for (const { open, close } of periods) {
    if (!open) return undefined;
    const from = inWeek(open);
    const until = close ? inWeek(close) : '7';
    // A place that opens on Saturday and closes after midnight is open at the end and at the start of the week.
    const isOpen = from < until ? now >= from && now < until : now >= from || now < until;
    if (isOpen) return true;
  }
  return false;
}
