import type { Item } from '@/core/types';

/** Callbacks into features, which the services can't import. Set at startup, in `app/start/connectRest.ts`. */
export const serviceHooks = {
  /** May suggest turning on notifications when the user recommends or rates a show that is still running. */
  offerNotifications: (_item: Item): void => {},
  /** Schedules a reminder in case the user leaves before seeing their first recommendations in this category. */
  remindOfRecommendations: (_category: string): void => {},
  /** Replaces the card on the Today tab that offers to unlock this category with the category's own cards. */
  showUnlockedCategory: (_category: string): void => {},
  /** The locked category that a card on the Today tab invites the user to unlock, if any. */
  getTodayUnlockCategory: (): string | null => null,
};
