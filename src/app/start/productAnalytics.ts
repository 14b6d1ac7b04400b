import { marketingProfile } from '@/analytics/marketingProfile';
import { telemetry } from '@/analytics/telemetry';
import { userIdentity } from '@/analytics/userIdentity';
import { Config } from '@/api/Config';
import { analyticsStarted, startAnalytics, track } from '@/core/analytics';
import { AuthManager } from '@/features/account/AuthManager';
import { product } from '@/platform/analytics';
import { session } from '@/session/session';

const when = () => ({ when: new Date().toISOString() });

async function countLifetimeSessions() {
  const before = (await product.getSuper())['Number of Lifetime Sessions'];
  telemetry.setMixpanelCommonProperty({ 'Number of Lifetime Sessions': typeof before === 'number' ? before + 1 : 1 });
}

/** Starts product analytics and reports the start of the app. Sends nothing without a token. */
export async function startProductAnalytics() {
  await startAnalytics(Config.mixpanelToken);
  if (!analyticsStarted()) return;
  track('app_loaded', when());
  await countLifetimeSessions();
  void AuthManager.getCurrentUser().then((user) => {
    if (!session.signedIn) return track('On Login Screen');
    userIdentity.setMixpanelUserIdentity(user);
    marketingProfile.setBrazeUser(user);
    telemetry.setAppsFlierUserId(user._id);
    track('user_app_loaded', when());
  });
  setTimeout(() => product.flush(), 3000);
}
