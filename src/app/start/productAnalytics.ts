import { Config } from '@/api/Config';
import { analyticsStarted, setSuperProperties, startAnalytics, track } from '@/core/analytics';
import { session } from '@/core/session';
import { product } from '@/platform/analytics';
import { AuthManager } from '../session/AuthManager';

const when = () => ({ when: new Date().toISOString() });

async function countLifetimeSessions() {
  const before = (await product.getSuper())['Number of Lifetime Sessions'];
  setSuperProperties({ 'Number of Lifetime Sessions': typeof before === 'number' ? before + 1 : 1 });
}

/** Starts the product analytics and reports the start of the app. Without a token nothing is sent. */
export async function startProductAnalytics() {
  await startAnalytics(Config.mixpanelToken);
  if (!analyticsStarted()) return;
  track('app_loaded', when());
  await countLifetimeSessions();
  void AuthManager.getCurrentUser().then(() => {
    if (session.signedIn) track('user_app_loaded', when());
    else track('On Login Screen');
  });
  setTimeout(() => product.flush(), 3000);
}
