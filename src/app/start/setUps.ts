import { pushRetentionEvents } from '@/analytics/retention';
import { appSettings } from '@/api/users/appSettings';
import { KVLogger } from '@/core/KVLogger';
import { ABTestingManager } from '@/features/account/ABTestingManager';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { screens } from '@/platform/analytics';
import { ItemCacheHelper } from '@/records/items/ItemCacheHelper';
import { afterStart } from '@/session/afterStart';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { arrivals } from '../push/arrivals';
import { attributionLinks, followOpening } from './attributionLinks';
import { startProductAnalytics } from './productAnalytics';
import { refreshToken } from './refreshToken';
import { trackingPermission } from './trackingPermission';

/** A startup step. The app waits until it calls back, fails or times out. */
export interface SetUp {
  name: string;
  run(done: () => void): void | Promise<void>;
}

/** Asks for permission to track the user if necessary, then starts the services that depend on the answer. */
export async function setupTrackingDependentManagers(callback?: () => void) {
  const allowed = await trackingPermission.settle().catch(() => false);
  attributionLinks.appsFlyerOnInstallConversion();
  attributionLinks.appsFlyerOnAppOpenAttribution();
  await attributionLinks.initAppsFlyer(allowed, callback);
  if (session.signedIn) pushRetentionEvents(session.user);
}

/** Restores the stored user and refreshes it in the background. */
async function setUpUser() {
  const user = await AuthManager.getCurrentUser();
  screens.setUserId(user._id);
  if (session.signedIn) afterStart(() => void setupTrackingDependentManagers().catch(KVLogger.logError));
  AuthManager.refreshCurrentUser();
}

const thenDone = (work: () => Promise<void>) => (done: () => void) => work().then(done);

/**
 * The chains run in parallel; the steps within a chain run in order. Notifications come before links, because the link
 * in a tapped notification takes precedence over the launch link.
 */
export const CHAINS: SetUp[][] = [
  [
    { name: 'MixpanelAnalytics', run: thenDone(startProductAnalytics) },
    { name: 'Attribution', run: thenDone(followOpening) },
    { name: 'NotificationManager', run: (done) => arrivals.setup(done) },
    { name: 'DeeplinkManager', run: (done) => DeeplinkManager.setup(done) },
  ],
  [{ name: 'OnboardingManager', run: (done) => OnboardingManager.setup(done) }],
  [
    {
      name: 'CacheManager',
      run: (done) =>
        CacheManager.setup(() => {
          refreshToken.renew();
          done();
        }),
    },
  ],
  [{ name: 'ItemCache', run: (done) => ItemCacheHelper.setup(done) }],
  [
    {
      name: 'ABTestingManager',
      run: (done) => appSettings.getAppConfigWithCache(() => ABTestingManager.setVariantsAfterConfig(done)),
    },
  ],
  [
    { name: 'CurrentUser', run: thenDone(setUpUser) },
    { name: 'AppSessionManager', run: (done) => AppSessionManager.setup(done) },
  ],
];
