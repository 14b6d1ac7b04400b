import dayjs from 'dayjs';
import type { Item } from '@/core/types';

/** Returns whether a place is open now, or undefined if its hours are unknown. */
export function isRestaurantOpen({ opening_hours_periods: periods }: Item): boolean | undefined {
  if (!periods) return undefined;
  const now = dayjs();
  const day = now.day();
  const time = now.format('HHmm');
  for (const { open, close } of periods) {
    if (!open) return undefined;
    const hasOpened = day === open.day ? time >= open.time : day > open.day;
    const isNotOver = !close || (day === close.day ? time < close.time : day < close.day);
    if (hasOpened && isNotOver) return true;
  }
  return false;
}
