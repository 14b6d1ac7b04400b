import { CacheManager } from '@/session/cache/CacheManager';
import { newPhone, phone } from '@/test/phone';
import { ABTestingManager } from './ABTestingManager';
import { aboveSession } from './session/aboveSession';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));

test('restarts onboarding without ending the session or resetting the tested prompt', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  newPhone();
  const steps: string[] = [];
  aboveSession.resetToday = () => void steps.push('today');
  aboveSession.setUpOnboarding = (done) => {
    steps.push('stages');
    done();
  };
  aboveSession.startNewUserSetUp = () => void steps.push('set-up');
  for (const key of ['user', 'authToken', 'prompt', 'feed']) CacheManager.setItem(key, key);
  ABTestingManager.resetVariantsForTest('prompt', () => steps.push('done'));
  await CacheManager.getAllCacheKeys();
  expect(Array.from(phone.plain.keys()).sort()).toEqual(['authToken', 'prompt', 'user']);
  jest.advanceTimersByTime(2000);
  expect(steps).toEqual(['today', 'stages', 'set-up', 'done']);
  jest.useRealTimers();
});
