import type { UserRecord } from './types';

const DAY_MS = 86_400_000;

/** Returns the date at `time` in the user's time zone, or in the server's if the app hasn't reported one. */
export const localDayAt = ({ timezoneOffset = new Date().getTimezoneOffset() }: UserRecord, time: number) =>
  new Date(time - timezoneOffset * 60_000).toISOString().slice(0, 10);

export const localDay = (user: UserRecord, daysAgo = 0) => localDayAt(user, Date.now() - daysAgo * DAY_MS);
