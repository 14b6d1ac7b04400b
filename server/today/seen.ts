import type { UserRecord } from '../data/types';

const MAX_SEEN = 200;
/** Cards that were seen within this time keep their score, so that the user's other devices show the same ones. */
const SAME_EVENING_MS = 6 * 3_600_000;
/** The factor for the score of titles and posts that were seen earlier. */
const SEEN_FACTOR = 0.5;

/** Records that the user saw a card on the Today tab. `id` is the id of its title or post. */
export function noteSeen(user: UserRecord, id: string) {
  const before = user.seenCards ?? [];
  if (!id || before.some((one) => one.id === id)) return;
  user.seenCards = [{ id, date: new Date().toISOString() }, ...before].slice(0, MAX_SEEN);
}

/** Returns a function that lowers the score of titles and posts that the user saw more than six hours ago. */
export function freshness({ seenCards = [] }: UserRecord) {
  const evening = new Date(Date.now() - SAME_EVENING_MS).toISOString();
  const seen = new Set(seenCards.filter(({ date }) => date < evening).map(({ id }) => id));
  return (id: string | number, fit: number) => (seen.has(String(id)) && fit > 0 ? fit * SEEN_FACTOR : fit);
}
