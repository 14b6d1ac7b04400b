import dayjs from 'dayjs';

type Moment = Date | string | number;

const MINUTE_MS = 60_000;
const DAY_MS = 86_400_000;

/** Halves go up. Adding 0 turns the "-0" of a small negative share into 0. */
const count = (from: Moment, to: Moment, unitMs: number) => Math.round(dayjs(to).diff(from) / unitMs) + 0;

/** Time between two moments, wherever the device is. Negative when `to` comes first. */
export const DateHelper = {
  /** Times 24 hours, not days of the calendar: 12 hours count as one, 11 hours as none. */
  daysBetween: (from: Moment, to: Moment) => count(from, to, DAY_MS),
  minutesBetween: (from: Moment, to: Moment) => count(from, to, MINUTE_MS),
};
