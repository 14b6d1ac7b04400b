import type { UserRecord } from '../data/types';

const MAX_SEEN = 200;
/** Within an evening another device deals the same cards. */
const EVENING_MS = 6 * 3_600_000;
/** What has been seen on another day counts as fitting half as well, so that others come first. */
const SEEN = 0.5;

/** Stores that a card of Today has come into view. `id` is that of its title or post. */
export function noteSeen(user: UserRecord, id: string) {
  const before = user.seenCards ?? [];
  if (!id || before.some((one) => one.id === id)) return;
  user.seenCards = [{ id, date: new Date().toISOString() }, ...before].slice(0, MAX_SEEN);
}

/** Returns a function that lowers how well a title or post fits if the user saw it on another day. */
export function freshness({ seenCards = [] }: UserRecord) {
  const evening = new Date(Date.now() - EVENING_MS).toISOString();
  const seen = new Set(seenCards.filter(({ date }) => date < evening).map(({ id }) => id));
  return (id: string | number, fit: number) => (seen.has(String(id)) && fit > 0 ? fit * SEEN : fit);
}
