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

/** One thing that must be ready before the app shows. It is once it has called back; one that fails is not waited for. */
export interface SetUp {
  name: string;
  run(done: () => void): void | Promise<void>;
}

/** Starts what needs the user's word on tracking. */
export async function setupTrackingDependentManagers(callback?: () => void) {
  const allowed = await trackingPermission.settle().catch(() => false);
  attributionLinks.appsFlyerOnInstallConversion();
  attributionLinks.appsFlyerOnAppOpenAttribution();
  await attributionLinks.initAppsFlyer(allowed, callback);
  if (session.signedIn) pushRetentionEvents(session.user);
}

/** Brings the stored user back, and asks the server for the newest record beside it. */
async function setUpUser() {
  const user = await AuthManager.getCurrentUser();
  screens.setUserId(user._id);
  if (session.signedIn) afterStart(() => void setupTrackingDependentManagers().catch(KVLogger.logError));
  AuthManager.refreshCurrentUser();
}

const thenDone = (work: () => Promise<void>) => (done: () => void) => work().then(done);

/**
 * The chains of the start, which run side by side; inside a chain each step waits for the one before.
 * Notifications come before links, since the link of a tapped notification wins over the one that opened the app.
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
