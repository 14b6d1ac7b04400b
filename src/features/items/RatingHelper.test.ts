import * as navigation from '@/nav/navigationRef';
import { appRating } from '@/platform/appRating';
import { modalFocus } from '@/platform/modalFocus';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { RatingHelper } from './RatingHelper';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
const DAY = 86_400_000;

beforeEach(() => {
  jest.useFakeTimers({ now: Date.UTC(2026, 0, 1) });
  session.begin('token');
  Object.assign(processState, { feedSessionNumber: 7, accountAge: 7 });
  CacheManager.removeItem('AppRating_Key');
  push.mockClear();
});
afterEach(() => jest.useRealTimers());

async function asks(counts: Parameters<typeof RatingHelper.promptRateIfNeeded>[0]) {
  push.mockClear();
  RatingHelper.promptRateIfNeeded(counts);
  await jest.advanceTimersByTimeAsync(3000);
  return push.mock.calls.map(([name]) => name);
}
const kept = () => new Promise((resolve) => CacheManager.getItem('AppRating_Key', resolve));

test.each([
  ['asks after the first save', { savedCount: 1 }, 'savedCount', {}],
  ['reports the later of two reasons', { listLikesCount: 2, listFollowersCount: 2 }, 'listFollowersCount', {}],
  ['does not ask after too few suggestions', { suggestionCount: 2 }, null, {}],
  ['does not ask users of a new account', { savedCount: 1 }, null, { accountAge: 6 }],
  ['does not ask if the age of the account is unknown', { savedCount: 1 }, null, { accountAge: null }],
  ['does not ask after too few visits', { savedCount: 1 }, null, { feedSessionNumber: 6 }],
])('%s', async (_, counts, reason, state) => {
  Object.assign(processState, state);
  expect(await asks(counts)).toEqual(reason ? ['RatingModal'] : []);
  if (reason) expect(RatingHelper.fulfilledCriteriaKey).toBe(reason);
});

test('shows one prompt at a time, and none to the next user', async () => {
  RatingHelper.promptRateIfNeeded({ savedCount: 1 });
  expect(await asks({ recommendCount: 1 })).toEqual(['RatingModal']);
  expect(await asks({ savedCount: 2 })).toEqual([]);
  session.begin('another');
  RatingHelper.promptRateIfNeeded({ savedCount: 1 });
  await jest.advanceTimersByTimeAsync(1000);
  session.end();
  push.mockClear();
  await jest.advanceTimersByTimeAsync(3000);
  expect(push).not.toHaveBeenCalled();
});

test('asks a second time after more than 20 days, and never again', async () => {
  await asks({ savedCount: 1 });
  RatingHelper.handleFeedback();
  await jest.advanceTimersByTimeAsync(0);
  expect(await kept()).toMatchObject({ complete: false, promptCount: 1 });
  jest.setSystemTime(Date.now() + 20 * DAY);
  expect(await asks({ savedCount: 1 })).toEqual([]);
  jest.setSystemTime(Date.now() + DAY);
  expect(await asks({ savedCount: 1 })).toEqual(['RatingModal']);
  jest.spyOn(appRating, 'ask').mockResolvedValue(false);
  await RatingHelper.handleLove();
  await jest.advanceTimersByTimeAsync(0);
  expect(await kept()).toMatchObject({ complete: true, promptCount: 2 });
});

test('waits until the user has stopped typing', async () => {
  const isInField = jest.spyOn(modalFocus, 'isInField').mockReturnValue(true);
  expect(await asks({ savedCount: 1 })).toEqual([]);
  isInField.mockReturnValue(false);
  await jest.advanceTimersByTimeAsync(3000);
  expect(push.mock.calls.map(([name]) => name)).toEqual(['RatingModal']);
});
