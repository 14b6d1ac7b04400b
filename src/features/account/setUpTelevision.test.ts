import { newPhone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));

const MINUTE_MS = 60_000;
const television = { code: '1234', deviceName: 'Den' };
const written = () => new Promise((resolve) => setTimeout(resolve, 20));

/** Simulates an app start and returns where the setup continues, and with which TV. */
async function start(userId = 'ann') {
  jest.resetModules();
  const { session } = require('@/session/session') as typeof import('@/session/session');
  session.setUser({ _id: userId });
  const { OnboardingManager } = require('./OnboardingManager') as typeof import('./OnboardingManager');
  const { setUpTelevision } = require('./setUpTelevision') as typeof import('./setUpTelevision');
  const { processState } = require('@/session/processState') as typeof import('@/session/processState');
  await new Promise<void>((done) => void OnboardingManager.setup(done));
  const found = [OnboardingManager.getInitialOnboardingRoute(), processState.connectedTV];
  return { found, processState, setUpTelevision, OnboardingManager };
}

const ORDINARY = ['DemographicInfo', null];

beforeEach(async () => {
  newPhone();
  const { processState, OnboardingManager } = await start();
  Object.assign(processState, { connectedTV: television, useTVOnboardingFlow: true });
  OnboardingManager.initiateNewUserSetup();
  await written();
});
afterEach(() => jest.restoreAllMocks());

test('continues a setup with its TV after a restart, until the TV is linked', async () => {
  const { found, setUpTelevision } = await start();
  expect(found).toEqual(['GenreSelection', television]);
  setUpTelevision.forget();
  await written();
  expect((await start()).found).toEqual(ORDINARY);
});

test('ignores the stored TV for another user or after the code has expired', async () => {
  expect((await start('ben')).found).toEqual(ORDINARY);
  const later = Date.now() + 11 * MINUTE_MS;
  jest.spyOn(Date, 'now').mockReturnValue(later);
  expect((await start()).found).toEqual(ORDINARY);
});
