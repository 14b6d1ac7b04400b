import { Constants } from '@/core/Constants';
import { CacheManager } from '@/session/cache/CacheManager';
import { aboveSession } from './session/aboveSession';

type Answer = (ready: true) => void;

/** Keys of the stored values that survive a reset of onboarding. */
const KEPT_KEYS = [
  Constants.USER,
  Constants.AUTH_TOKEN,
  Constants.APP_CONFIG,
  Constants.APP_REFRESH_TOKEN,
  Constants.USER_ITEMS,
  'onboarding.app_loaded',
];
/** Gives the stored values time to be removed before the managers read them again. */
const REMOVAL_MS = 2000;

function restartOnboarding(kept: string[], callback?: Answer) {
  void CacheManager.removeAllItemsExcept(kept);
  setTimeout(() => {
    aboveSession.resetToday();
    aboveSession.setUpOnboarding(() => {
      aboveSession.startNewUserSetUp();
      ABTestingManager.setVariantsAfterConfig(callback);
    });
  }, REMOVAL_MS);
}

/**
 * Lets developers restart onboarding. The other functions only call back, because the variants are part of the server's
 * configuration.
 */
export const ABTestingManager = {
  setVariantsAfterConfig: (callback?: Answer) => callback?.(true),
  setNewUserVariants: (callback?: Answer) => callback?.(true),

  /** Restarts onboarding, but keeps the stored value `key`. */
  resetVariantsForTest: (key: string, callback?: Answer) =>
    restartOnboarding([...KEPT_KEYS, 'TODAY.CROSS_CATEGORY', key], callback),
  randomizeVariantsForTest: () => restartOnboarding(KEPT_KEYS),
};

export { ABTestingManager as abTestingManager };
