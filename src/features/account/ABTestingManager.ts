import { Constants } from '@/core/Constants';
import { CacheManager } from '@/session/cache/CacheManager';
import { aboveSession } from './session/aboveSession';

type Answer = (ready: true) => void;

const KEPT_KEYS = [
  Constants.USER,
  Constants.AUTH_TOKEN,
  Constants.APP_CONFIG,
  Constants.APP_REFRESH_TOKEN,
  Constants.USER_ITEMS,
  'onboarding.app_loaded',
];
/** Gives the device time to remove the stored values before onboarding reads them again. */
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

/** Lets developers restart onboarding. The two `set…` functions do nothing but call back. */
export const ABTestingManager = {
  setVariantsAfterConfig: (callback?: Answer) => callback?.(true),
  setNewUserVariants: (callback?: Answer) => callback?.(true),

  /** Restarts onboarding without removing the stored value `key`. */
  resetVariantsForTest: (key: string, callback?: Answer) =>
    restartOnboarding([...KEPT_KEYS, 'TODAY.CROSS_CATEGORY', key], callback),
  randomizeVariantsForTest: () => restartOnboarding(KEPT_KEYS),
};

export { ABTestingManager as abTestingManager };
