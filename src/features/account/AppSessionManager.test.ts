import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { OnboardingManager } from './OnboardingManager';
import { permissionFlows } from './permissionFlows';

jest.useFakeTimers();
const after = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const prompts = () => after(1600);

/** Simulates an app start with the values stored on the device. */
async function start({ link = '' } = {}) {
  processState.sessionStarted = false;
  let manager!: typeof import('./AppSessionManager').AppSessionManager;
  jest.isolateModules(() => {
    for (const [path, real] of Object.entries({
      '@/session/processState': { processState },
      '@/session/cache/CacheManager': { CacheManager },
      '@/nav/links/DeeplinkManager': { DeeplinkManager },
      './permissionFlows': { permissionFlows },
      '@/features/account/OnboardingManager': { OnboardingManager },
    })) {
      jest.doMock(path, () => real);
    }
    manager = require('./AppSessionManager').AppSessionManager;
  });
  DeeplinkManager.reset();
  DeeplinkManager.setInitialDeeplink(link);
  await new Promise<void>((resolve) => void manager.setup(resolve));
  return manager;
}

let friends: jest.SpyInstance;
let ask: jest.SpyInstance;
let open: jest.SpyInstance;
beforeEach(() => {
  jest.restoreAllMocks();
  friends = jest.spyOn(OnboardingManager, 'checkFacebookFriendStatus').mockImplementation(() => {});
  ask = jest.spyOn(permissionFlows, 'requestPermissions').mockResolvedValue();
  open = jest.spyOn(DeeplinkManager, 'launchInitialDeeplink').mockImplementation(() => {});
});

test('counts sessions, and suggests following Facebook friends from the second session on', async () => {
  const first = await start();
  const done = jest.fn();
  first.initializeSession('Today', done);
  first.initializeSession('Ask', done);
  await prompts();
  expect([done.mock.calls.length, ask.mock.calls.length, processState.feedSessionNumber]).toEqual([1, 1, 1]);
  expect(friends).not.toHaveBeenCalled();

  (await start()).initializeSession('Today');
  await prompts();
  expect([processState.feedSessionNumber, friends.mock.calls.length]).toEqual([2, 1]);
});

test('opens the link that started the app instead of suggesting friends', async () => {
  const manager = await start({ link: 'korvanta://saves' });
  manager.initializeSession('Today');
  await prompts();
  expect([open.mock.calls.length, friends.mock.calls.length]).toEqual([1, 0]);
});

test('opens a pending group invitation once', async () => {
  const manager = await start();
  jest.replaceProperty(processState, 'groupJoinFromDeeplink', 'korvanta://club/all/readers');
  manager.getInitialRoute();
  manager.initializeSession('Today');
  await after(1000);
  expect(open).toHaveBeenCalledTimes(1);
});

test('restores the preferred category after a restart, but not for the next user', async () => {
  const manager = await start();
  expect(manager.getPreferredCategory()).toBe('TV & Movies');
  manager.setPreferredCategory('Books');
  await after(20);
  expect((await start()).getPreferredCategory()).toBe('Books');
  manager.setPreferredCategory('Screenplay');
  expect(manager.getPreferredCategory()).toBe('TV & Movies');
  manager.setPreferredCategory('Podcasts');
  manager.reset();
  expect(manager.getPreferredCategory()).toBe('TV & Movies');
});
