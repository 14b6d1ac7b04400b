import { OnboardingManager } from '@/account/onboarding/OnboardingManager';
import { UserService } from '@/api/UserService';
import { KVLogger } from '@/core/KVLogger';
import { session } from '@/core/session';
import { attribution, screens } from '@/platform/analytics';
import { StreamingServiceHelper } from '@/tv/streaming/StreamingServiceHelper';
import { CacheManager } from '../cache/CacheManager';
import { ItemCacheHelper } from '../cache/ItemCacheHelper';
import { DeeplinkManager } from '../links/DeeplinkManager';
import { NotificationManager } from '../push/NotificationManager';
import { ABTestingManager } from '../session/ABTestingManager';
import { AppSessionManager } from '../session/AppSessionManager';
import { pushRetentionEvents } from '../global/retention';
import { AuthManager } from '../session/AuthManager';
import { followAttributionLinks } from './attributionLinks';
import { startProductAnalytics } from './productAnalytics';
import { refreshToken } from './refreshToken';
import { trackingPermission } from './trackingPermission';

/** One thing that must be ready before the app shows. It is, once it calls back or its promise ends. */
export interface SetUp {
  name: string;
  run(done: () => void): void | Promise<void>;
}

/** Starts what needs the user's word on tracking. */
export async function setupTrackingDependentManagers(callback?: () => void) {
  const allowed = await trackingPermission.settle().catch(() => false);
  followAttributionLinks();
  await attribution.init(allowed);
  callback?.();
  if (session.signedIn) pushRetentionEvents(session.user);
}

/** Brings the stored user back, and asks the server for the newest record beside it. */
async function setUpUser() {
  const user = await AuthManager.getCurrentUser();
  screens.setUserId(user._id);
  if (session.signedIn) void setupTrackingDependentManagers().catch(KVLogger.logError);
  AuthManager.refreshCurrentUser();
}

const byCallback = (name: string, setup: (done: () => void) => void): SetUp => ({ name, run: (done) => setup(done) });
const byPromise = (name: string, run: () => Promise<void>): SetUp => ({
  name,
  run: async (done) => {
    await run();
    done();
  },
});

/**
 * The chains of the start, which run side by side; inside a chain each step waits for the one before.
 * Notifications come before links, since the link of a tapped notification wins over the one that opened the app.
 */
export const CHAINS: SetUp[][] = [
  [
    byPromise('MixpanelAnalytics', startProductAnalytics),
    byCallback('NotificationManager', (done) => NotificationManager.setup(done)),
    byCallback('DeeplinkManager', (done) => DeeplinkManager.setup(done)),
  ],
  [byCallback('OnboardingManager', (done) => OnboardingManager.setup(done))],
  [
    byCallback('CacheManager', (done) =>
      CacheManager.setup(() => {
        refreshToken.renew();
        done();
      }),
    ),
  ],
  [byCallback('ItemCache', (done) => ItemCacheHelper.setup(done))],
  [
    byCallback('ABTestingManager', (done) =>
      UserService.getAppConfigWithCache(() => ABTestingManager.setVariantsAfterConfig(done)),
    ),
  ],
  [byCallback('StreamingConfig', (done) => StreamingServiceHelper.setup(done))],
  [byPromise('CurrentUser', setUpUser), byCallback('AppSessionManager', (done) => AppSessionManager.setup(done))],
];
