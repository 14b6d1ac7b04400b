import { Constants } from '@/core/Constants';
import { CacheManager } from '@/session/cache/CacheManager';
import { aboveSession } from './session/aboveSession';

type Answer = (ready: true) => void;

/** What a replay of the first run leaves on the device. */
const KEPT = [
  Constants.USER,
  Constants.AUTH_TOKEN,
  Constants.APP_CONFIG,
  Constants.APP_REFRESH_TOKEN,
  Constants.USER_ITEMS,
  'onboarding.app_loaded',
];
/** The removal of the stored values must be through before the managers read them again. */
const REMOVAL_MS = 2000;

function replayFirstRun(kept: string[], callback?: Answer) {
  void CacheManager.removeAllItemsExcept(kept);
  setTimeout(() => {
    aboveSession.resetToday();
    aboveSession.setUpOnboarding(() => {
      aboveSession.startNewUserSetUp();
      ABTestingManager.setVariantsAfterConfig(callback);
    });
  }, REMOVAL_MS);
}

/** Variants come with the app's settings; here are only the moments to wait for, and the developers' resets. */
export const ABTestingManager = {
  setVariantsAfterConfig: (callback?: Answer) => callback?.(true),
  setNewUserVariants: (callback?: Answer) => callback?.(true),

  /** Starts the first run over, apart from the prompt under `key`. */
  resetVariantsForTest: (key: string, callback?: Answer) =>
    replayFirstRun([...KEPT, 'TODAY.CROSS_CATEGORY', key], callback),
  randomizeVariantsForTest: () => replayFirstRun(KEPT),
};

export { ABTestingManager as abTestingManager };
