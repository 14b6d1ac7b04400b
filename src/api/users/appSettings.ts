import { Constants } from '@/core/Constants';
import type { AppConfig, Done, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { AppConfigDefault } from '@/session/AppConfigDefault';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { request } from '../CoreService';
import { route } from '../route';
import type { FeatureCohort } from '../routes/users';
import { storeOwnUser } from './callbacks';

/** How long startup waits for the configuration. */
const TIMEOUT_MS = 3000;

export const appSettings = {
  getAppConfig(done?: Done<AppConfig>) {
    request.get(route('appConfigPath'), (reply) => {
      if (!reply.error) accountState.setAppConfig(reply);
      done?.(reply.error, reply);
    });
  },

  /** Falls back to the defaults after a timeout. A late response is still stored. */
  getAppConfigWithTimeout(done: Done<AppConfig>) {
    let timedOut = false;
    const timer = setTimeout(() => {
      timedOut = true;
      accountState.setAppConfig(AppConfigDefault);
      done(null, AppConfigDefault);
    }, TIMEOUT_MS);
    appSettings.getAppConfig((error, config) => {
      if (timedOut) return;
      clearTimeout(timer);
      done(error, config);
    });
  },

  getAppConfigWithCache(done: Done<AppConfig>) {
    CacheManager.getItem<AppConfig>(Constants.APP_CONFIG, (kept) => {
      if (!kept) return appSettings.getAppConfigWithTimeout(done);
      accountState.setAppConfig(kept);
      done(null, kept);
    });
  },

  getUserFeatures(done: Done<{ cohorts: FeatureCohort[] }>) {
    request.get(route('getUserFeaturesPath'), field('featureCohorts', done));
  },

  /** Marks the onboarding of these categories as complete, which unlocks them. */
  flowComplete(categories: string[], done?: Done<User>) {
    const store = storeOwnUser(done, ['interestProfile', 'interests']);
    request.post(route('flowCompletePath', { userId: session.userId }), { categories }, store);
  },
};
