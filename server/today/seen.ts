import { localDay, localDayAt } from '../data/localDay';
import type { UserRecord } from '../data/types';

/** About two weeks of cards. If a card were forgotten earlier, it would soon come back as if it were new. */
const MAX_SEEN = 1000;
/** Cards that were seen within this time keep their score, so that the user's other devices show the same ones. */
const SAME_EVENING_MS = 6 * 3_600_000;
/** A positive score is multiplied by this factor for each earlier evening on which the user saw the title or post. */
const SEEN_FACTOR = 0.5;

const startOfEvening = () => new Date(Date.now() - SAME_EVENING_MS).toISOString();

/** Records that the user saw a card on the Today tab, once per evening. `id` is the id of its title or post. */
export function noteSeen(user: UserRecord, id: string) {
  const before = user.seenCards ?? [];
  const evening = startOfEvening();
  if (!id || before.some((one) => one.id === id && one.date >= evening)) return;
  user.seenCards = [{ id, date: new Date(Date.now()).toISOString() }, ...before].slice(0, MAX_SEEN);
}

/** Returns a function that lowers the score of titles and posts each time the user sees them on another evening. */
export function freshness({ seenCards = [] }: UserRecord) {
  const evening = startOfEvening();
  const factors = new Map<string, number>();
  for (const { id, date } of seenCards) if (date < evening) factors.set(id, (factors.get(id) ?? 1) * SEEN_FACTOR);
  return (id: string | number, fit: number) => {
    const factor = factors.get(String(id)) ?? 1;
    return fit > 0 ? fit * factor : fit / factor;
  };
}

/** A post or card is shown on at most `MAX_DAYS` days within `PERIOD_DAYS`. */
const MAX_DAYS = 3;
const PERIOD_DAYS = 30;

/** Returns a function that tells whether a post or card may still be shown. Its answer changes only at midnight. */
export function mayReturn(user: UserRecord) {
  const [today, start] = [localDay(user), localDay(user, PERIOD_DAYS)];
  const days = new Map<string, Set<string>>();
  for (const { id, date } of user.seenCards ?? []) {
    const day = localDayAt(user, Date.parse(date));
    if (day > start && day < today) days.set(id, (days.get(id) ?? new Set()).add(day));
  }
  return ({ _id, id }: { _id?: string; id?: string | number }) => (days.get(String(_id ?? id))?.size ?? 0) < MAX_DAYS;
}
