import { newPhone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));

const MINUTE_MS = 60_000;
const television = { code: '1234', deviceName: 'Den' };
const written = () => new Promise((resolve) => setTimeout(resolve, 20));

/** A start of the app, with somebody signed in: where their set-up goes on, and with which television. */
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

test('a set-up that began on a television goes on with it after a new start, until that is linked', async () => {
  const { found, setUpTelevision } = await start();
  expect(found).toEqual(['GenreSelection', television]);
  setUpTelevision.forget();
  await written();
  expect((await start()).found).toEqual(ORDINARY);
});

test('somebody else has nothing to do with the television, and an old code is of no use', async () => {
  expect((await start('ben')).found).toEqual(ORDINARY);
  const later = Date.now() + 11 * MINUTE_MS;
  jest.spyOn(Date, 'now').mockReturnValue(later);
  expect((await start()).found).toEqual(ORDINARY);
});
