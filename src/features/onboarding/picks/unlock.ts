import { onboardingEvents } from '@/analytics/events/onboarding';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { NO_REASON } from '@/core/messageOf';
import type { Done } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { servedName, unlockedNames } from '../categories';
import { setUpFlow } from '../setUpFlow';

const FIRST_CARDS_DELAY_MS = 1000;

const isUnlocked = (category: string) => ownership.getUnlockedCategories().includes(category);

/**
 * Adds the category's cards to the Today tab. Not needed if that tab hasn't loaded yet, because it will then load with
 * these cards.
 */
function dealCards(category: string, done?: () => void) {
  const served = servedName(category);
  CacheManager.removeItems([`${Constants.TODAY_CATEGORY_FEED}_${served}`]);
  const addCards = session.unlessEnded(() => globalRootStore.todayStore.addCategoryOnTodayFeed(served, done));
  setTimeout(addCards, FIRST_CARDS_DELAY_MS);
}

/**
 * Whether the Today tab has a card for unlocking the category. The card may still be there after the user has unlocked
 * the category on another device.
 */
const isOffered = (category: string) =>
  globalRootStore.todayStore.todayFeed.some(
    (card) => card.type === 'unlockCat' && card.category === servedName(category),
  );

/** Updates the Today tab after a category was unlocked because the user has liked enough of its titles. */
export function showUnlockedCategory(category: string) {
  if (isOffered(category)) dealCards(category);
}

/** Unlocks a category during the setup. Calls back with true if it was locked before. */
export function unlockInSetUp(category: string, done: Done<boolean>) {
  const isNew = !isUnlocked(category);
  setUpFlow.onboardingFlowComplete(unlockedNames(category), (error) => {
    if (error || !isUnlocked(category)) return done(error ?? { message: 'The category is still locked.' });
    if (isNew) onboardingEvents.onboardingCategoryUnlocked({ category });
    if (isNew && globalRootStore.todayStore.todayFeedFetched) dealCards(category);
    done(null, isNew);
  });
}

/**
 * Unlocks a category after the setup. Calls back with true once its new cards are on the Today tab, or with false if
 * there are none.
 */
export function unlockForToday(category: string, wasUnlocked: boolean, origin: string, done: Done<boolean>) {
  UserService.flowComplete(unlockedNames(category), (error, user) => {
    if (error || !user) return done(error ?? NO_REASON);
    if ((wasUnlocked && !isOffered(category)) || !isUnlocked(category)) return done(null, false);
    onboardingEvents.categoryUnlocked({ category, origin });
    EventEmitterManager.emit(null, Constants.EVENTS.CATEGORY_UNLOCKED, category);
    dealCards(category, () => done(null, true));
  });
}
