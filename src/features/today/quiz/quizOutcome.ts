import { itemsOf, type Quiz, type Tier } from '@/core/Quiz';
import type { Item } from '@/core/types';

/**
 * Returns the result whose range contains the number of picks, or else the lowest result. A result's range lies between
 * its own `rightAnswers` and those of the next result. Results may be in ascending or descending order.
 */
export function tierFor(tiers: Tier[] = [], picks: number): Tier {
  const from = (tier?: Tier) => tier?.rightAnswers ?? picks + 1;
  const match = tiers.find((tier, at) => {
    const bounds = [from(tier), from(tiers[at + 1])];
    return Math.min(...bounds) <= picks && picks < Math.max(...bounds);
  });
  return match ?? [...tiers].sort((one, other) => from(one) - from(other))[0] ?? {};
}

export function averageYear(items: Item[]) {
  const years = items.flatMap(({ releaseDate }) => (releaseDate ? [Number(releaseDate.slice(0, 4))] : []));
  return years.length ? Math.floor(years.reduce((sum, year) => sum + year, 0) / years.length) : null;
}

export const mostRecommended = (quiz: Quiz): Item =>
  itemsOf(quiz).reduce<Item>(
    (best, item) => ((best.totalRecommendations ?? NaN) > (item.totalRecommendations ?? NaN) ? best : item),
    {},
  );
