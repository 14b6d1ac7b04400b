import dayjs from 'dayjs';

type Moment = Date | string | number;

const MINUTE_MS = 60_000;
const DAY_MS = 86_400_000;

/** Counts the units between two times. Adding 0 turns -0 into 0. */
const count = (from: Moment, to: Moment, unitMs: number) => Math.round(dayjs(to).diff(from) / unitMs) + 0;

export const DateHelper = {
  /** Counts periods of 24 hours, not calendar days, and rounds: 12 hours count as one day, 11 hours as none. */
  daysBetween: (from: Moment, to: Moment) => count(from, to, DAY_MS),
  minutesBetween: (from: Moment, to: Moment) => count(from, to, MINUTE_MS),
};
