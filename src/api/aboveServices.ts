import type { Item } from '@/core/types';

/** What the services set off in the parts that stand above them. Joined at start-up, in `app/start/connect.ts`. */
export const aboveServices = {
  /** May offer notifications to somebody who recommends a series that goes on. */
  offerNotifications: (_item: Item): void => {},
  /** Reminds somebody who leaves before they have seen the first cards of this category. */
  remindOfRecommendations: (_category: string): void => {},
  /** The locked category whose card may be shown on Today, if there is one. */
  getTodayUnlockCategory: (): string | null => null,
};
