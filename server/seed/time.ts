export const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();
export const daysAgo = (days: number) => hoursAgo(days * 24);

/** Returns the date in this machine's time zone, such as "2026-01-31". */
export const localDay = (daysBack = 0) => {
  const now = new Date();
  return new Date(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate() - daysBack)).toISOString().slice(0, 10);
};

const HALF_HOUR_MS = 30 * 60_000;

/**
 * Returns when an event starts, in this machine's time zone: "2 19:00" is in two days at 7 p.m., "0 20:00" is the next
 * 8 p.m., and "now" is the most recent hour or half hour, such as 8:00 or 8:30.
 */
export function startOf(text: string) {
  if (text === 'now') return new Date(Math.floor(Date.now() / HALF_HOUR_MS) * HALF_HOUR_MS).toISOString();
  const [days = 0, hour = 0, minute = 0] = text.split(/[ :]/).map(Number);
  const now = new Date();
  const onDay = (day: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + day, hour, minute);
  return (days === 0 && onDay(0) < now ? onDay(1) : onDay(days)).toISOString();
}

/** Whether an event is still at the time of day in `text`, such as "2 19:00". If not, it has been moved. */
export function isAtHour(time: string, text: string) {
  const [, hour, minute] = text.split(/[ :]/).map(Number);
  const date = new Date(time);
  return date.getHours() === hour && date.getMinutes() === minute;
}
