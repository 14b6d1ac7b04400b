import type { AskCard } from '@/core/cardTypes';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;
const WEEK_MS = 7 * DAY_MS;

/** Ids of asks without a time limit. */
const ALWAYS_LIVE = [
  '5e31ce8031f8150024314100',
  '5e31d040a24af70033d4dcb6',
  '5e31d0c474241a0051f1f791',
  '5e31d11caab885001e643f84',
  '5e34699e3de1ae00328fd12a',
];

const CLOSED = { label: 'ASK CLOSED', left: '' };

export const inDaysAndHours = (ms: number) => {
  const days = Math.floor(ms / DAY_MS);
  return { days, hours: Math.floor(ms / HOUR_MS) - 24 * days };
};

export function askTimer(ask: Pick<AskCard, '_id' | 'createDate' | 'club' | 'open'>, now = Date.now()) {
  // The owner can close an ask early.
  if (ask.open === false) return CLOSED;
  if (ALWAYS_LIVE.includes(ask._id ?? '') || ask.club?.isPrivate) return { label: ' LIVE ASK ', left: '' };
  const remaining = Date.parse(ask.createDate ?? '') + WEEK_MS - now;
  if (!(remaining > 0)) return CLOSED;
  const { days, hours } = inDaysAndHours(remaining);
  return { label: ' LIVE ASK ', left: `${days}D ${hours}H Left` };
}
