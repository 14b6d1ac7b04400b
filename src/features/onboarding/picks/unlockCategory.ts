import { onboardingEvents } from '@/analytics/events/onboarding';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { globalRootStore } from '@/features/stores/RootStore';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';

/** The service needs a moment to deal the first cards of a category. */
const BEFORE_CARDS_MS = 1000;

/** The category may have been unlocked elsewhere since the day's cards were dealt: they still offer it. */
const isOffered = (served: string) =>
  globalRootStore.todayStore.todayFeed.some(({ type, category }) => type === 'unlockCat' && category === served);

/** Unlocks a category for the Today tab, and answers when its cards are there: whether they are new. */
export function unlockCategory(category: string, wasUnlocked: boolean, origin: string, done: Done<boolean>) {
  const sameSession = session.watch();
  const served = category === 'TV & Movies' ? 'Screenplay' : category;
  UserService.flowComplete(category === 'TV & Movies' ? ['Movies', 'Shows'] : [category], (error, user) => {
    if (!sameSession()) return;
    if (error || !user) return done(error ?? 'No user');
    AuthManager.setCurrentUser(user);
    if ((wasUnlocked && !isOffered(served)) || !ownership.getUnlockedCategories().includes(category))
      return done(null, false);

    onboardingEvents.categoryUnlocked({ category, origin });
    EventEmitterManager.emit(null, Constants.EVENTS.CATEGORY_UNLOCKED, category);
    CacheManager.removeItems([`${Constants.TODAY_CATEGORY_FEED}_${served}`]);
    setTimeout(() => {
      if (sameSession()) void globalRootStore.todayStore.addCategoryOnTodayFeed(served, () => done(null, true));
    }, BEFORE_CARDS_MS);
  });
}
