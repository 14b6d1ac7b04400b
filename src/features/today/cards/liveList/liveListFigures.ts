import { Constants } from '@/core/Constants';
import { NumberHelper } from '@/core/NumberHelper';
import type { ListedItem, User } from '@/core/types';
import { inDaysAndHours } from '../ask/timeLeft';

export type RatedItem = ListedItem & { type?: string };

const MAX_FACES = 8;
const count = (number: number, one: string, many: string) =>
  `${NumberHelper.abbreviateNumber(number)} ${number === 1 ? one : many}`;

/** Returns text such as "12 Ratings From 3 People So Far!", on two lines. */
export function ratingsLine(items: RatedItem[], people = 0) {
  const votes = items.reduce((sum, { totalRecommendations = 0 }) => sum + totalRecommendations, 0);
  return `${count(votes, 'Rating', 'Ratings')} From\n${count(people, 'Person', 'People')} So Far!`;
}

/** Returns a few people who rated the items, in random order and without publishers. */
export function someVoters(items: RatedItem[]): User[] {
  const all = items.flatMap(({ userLikes = [] }) => userLikes);
  const people = new Map([...all].reverse().map((user) => [user._id, user]));
  return Array.from(people.values())
    .filter(({ status }) => status !== Constants.USER_STATUS.PUBLISHER)
    .map((user) => [Math.random(), user] as const)
    .sort(([one], [other]) => one - other)
    .slice(0, MAX_FACES)
    .map(([, user]) => user);
}

/**
 * Returns text such as "ENDS IN 2D 5H", or an empty string if less than an hour is left or the list has no end date.
 */
export function endsIn(endDate?: string, now = Date.now()) {
  const { days, hours } = inDaysAndHours(Date.parse(endDate ?? '') - now);
  return days > 0 || (days === 0 && hours > 0) ? `ENDS IN ${days}D ${hours}H` : '';
}
