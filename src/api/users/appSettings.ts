import { Constants } from '@/core/Constants';
import type { AppConfig, Done, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { AppConfigDefault } from '@/session/AppConfigDefault';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { request } from '../CoreService';
import { route } from '../route';
import { answerUser } from './answers';

/** How long the start waits for the server's configuration. */
const PATIENCE_MS = 3000;

/** Whether the user belongs to the group that a feature is tried with. */
export interface FeatureCohort {
  assigned?: boolean;
  feature?: { name?: string; enabled?: boolean };
}

/** What the server configures in the app, for everybody and for the user. */
export const appSettings = {
  getAppConfig(done?: Done<AppConfig>) {
    request.get<AppConfig>(route('appConfigPath'), (reply) => {
      if (!reply.error) accountState.setAppConfig(reply);
      done?.(reply.error, reply);
    });
  },

  /** Goes on with the built-in configuration when the server takes too long. A late one is still kept. */
  getAppConfigWithTimeout(done: Done<AppConfig>) {
    let timedOut = false;
    const timer = setTimeout(() => {
      timedOut = true;
      accountState.setAppConfig(AppConfigDefault);
      done(null, AppConfigDefault);
    }, PATIENCE_MS);
    appSettings.getAppConfig((error, config) => {
      if (timedOut) return;
      clearTimeout(timer);
      done(error, config);
    });
  },

  /** Asks the server only when the device keeps no configuration. */
  getAppConfigWithCache(done: Done<AppConfig>) {
    CacheManager.getItem<AppConfig>(Constants.APP_CONFIG, (kept) => {
      if (!kept) return appSettings.getAppConfigWithTimeout(done);
      accountState.setAppConfig(kept);
      done(null, kept);
    });
  },

  getUserFeatures(done: Done<{ cohorts: FeatureCohort[] }>) {
    request.get<{ featureCohorts: { cohorts: FeatureCohort[] } }>(
      route('getUserFeaturesPath'),
      ({ error, featureCohorts }) => done(error, featureCohorts),
    );
  },

  /** Marks the onboarding, or the unlocking of a category, as done. */
  flowComplete(categories: string[], done?: Done<User>) {
    request.post(route('flowCompletePath', { userId: session.userId }), { categories }, answerUser(done));
  },
};
