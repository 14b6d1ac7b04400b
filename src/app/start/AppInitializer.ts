import { track } from '@/core/analytics';
import { KVLogger } from '@/core/KVLogger';
import { TraceHelper } from '@/core/traces/TraceHelper';
import { HeartbeatManager } from './HeartbeatManager';
import { CHAINS, setupTrackingDependentManagers, type SetUp } from './setUps';
import { trackingPermission } from './trackingPermission';

/** After this time the app shows, whatever is missing. An item file of ten thousand records may take twelve seconds. */
const LONGEST_START = 30_000;
const HEALTH_CHECKS = [5000, 10_000];
/** In which order reports name what is missing. */
const REPORTED = [
  'OnboardingManager',
  'CacheManager',
  'ItemCache',
  'NotificationManager',
  'DeeplinkManager',
  'MixpanelAnalytics',
  'ABTestingManager',
  'CurrentUser',
  'AppSessionManager',
];

/** Runs one set-up until it has called back or failed, or until time is up. */
function finish({ name, run }: SetUp, timeIsUp: Promise<void>) {
  const failed = (error: unknown) => KVLogger.logError({ setUp: name, error });
  const ended = new Promise<void>((resolve) => {
    const start = async () => run(resolve);
    start().catch((error) => {
      failed(error);
      resolve();
    });
  });
  return Promise.race([ended, timeIsUp]);
}

/** Brings up all that the app needs, side by side, and tells when it is there. */
export const AppInitializer = {
  setupTrackingDependentManagers,

  async beginInitializationSequence(onComplete: () => void, chains: SetUp[][] = CHAINS) {
    const unfinished = new Set(chains.flat().map(({ name }) => name));
    HeartbeatManager.run();
    const trace = TraceHelper.startTrace('setup_managers');

    const timers = HEALTH_CHECKS.map((delay, index) =>
      setTimeout(() => {
        track('Loading Health Check', {
          'Tracking Permission Complete': trackingPermission.settled,
          'Uninitialized Managers': REPORTED.filter((name) => unfinished.has(name)),
          'Times Fired': index + 1,
        });
      }, delay),
    );
    const timeIsUp = new Promise<void>((resolve) => {
      timers.push(setTimeout(resolve, LONGEST_START));
    });

    await Promise.all(
      chains.map(async (chain) => {
        for (const setUp of chain) {
          await finish(setUp, timeIsUp);
          unfinished.delete(setUp.name);
        }
      }),
    );
    timers.forEach(clearTimeout);
    void trace.then(TraceHelper.stopTrace);
    onComplete();
  },
};
