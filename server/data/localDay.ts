import type { UserRecord } from './types';

const DAY_MS = 86_400_000;

/** Returns the date in the user's time zone, or in the server's if the app hasn't reported one. */
export const localDay = ({ timezoneOffset = new Date().getTimezoneOffset() }: UserRecord, daysAgo = 0) =>
  new Date(Date.now() - timezoneOffset * 60_000 - daysAgo * DAY_MS).toISOString().slice(0, 10);
