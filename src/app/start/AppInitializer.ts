import { track } from '@/core/analytics';
import { KVLogger } from '@/core/KVLogger';
import { TraceHelper } from '@/core/traces/TraceHelper';
import { HeartbeatManager } from './HeartbeatManager';
import { CHAINS, setupTrackingDependentManagers, type SetUp } from './setUps';
import { trackingPermission } from './trackingPermission';

/** Time limit for startup. Loading ten thousand stored items may take twelve seconds. */
const START_TIMEOUT_MS = 30_000;
const HEALTH_CHECKS_MS = [5000, 10_000];
const REPORT_ORDER = [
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

/** Runs a startup step until it calls back, fails or times out. */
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

/** Runs the chains of startup steps in parallel, and calls back when all have finished or timed out. */
export const AppInitializer = {
  setupTrackingDependentManagers,

  async beginInitializationSequence(onComplete: () => void, chains: SetUp[][] = CHAINS) {
    const unfinished = new Set(chains.flat().map(({ name }) => name));
    HeartbeatManager.run();
    const trace = TraceHelper.startTrace('setup_managers');

    const timers = HEALTH_CHECKS_MS.map((delay, index) =>
      setTimeout(() => {
        track('Loading Health Check', {
          'Tracking Permission Complete': trackingPermission.settled,
          'Uninitialized Managers': REPORT_ORDER.filter((name) => unfinished.has(name)),
          'Times Fired': index + 1,
        });
      }, delay),
    );
    const timeIsUp = new Promise<void>((resolve) => {
      timers.push(setTimeout(resolve, START_TIMEOUT_MS));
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
