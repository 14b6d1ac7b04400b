import { CacheManager } from '../cache/CacheManager';
import { stageFlags } from './stageFlags';
import { stageList } from './stageList';

const KEY = 'user.onboarding_status_26';
type Stored = { id: string; complete: boolean }[];
const stored = () => CacheManager.getItemWithPromise<Stored>(KEY);

beforeEach(() => {
  CacheManager.removeItem(KEY);
  stageList.reset();
});

test('resets the onboarding stages for a new account, and keeps its progress after a restart', async () => {
  await stageList.load();
  expect([stageFlags.getAppLoadedStatus(), stageFlags.isMyStuffInitialTabMessageComplete()]).toEqual([true, false]);
  stageList.resetForNewAccount();
  stageFlags.setMyStuffInitialTabMessageComplete();
  stageList.reset(); // simulates a restart
  await stageList.load();
  expect([stageFlags.getAppLoadedStatus(), stageFlags.isMyStuffInitialTabMessageComplete()]).toEqual([false, true]);
});

test('merges a change made while the stored list is loading', async () => {
  CacheManager.setItem(KEY, [{ id: 'onboarding.searchIntro', complete: true }]);
  const loading = stageList.load();
  stageFlags.setNotificationStatusComplete();
  await loading;
  expect(await stored()).toEqual([
    { id: 'onboarding.searchIntro', complete: true },
    { id: 'onboarding.notification_complete', complete: true },
  ]);
});

test('treats a missing stage as incomplete, except the Today walkthrough', async () => {
  CacheManager.setItem(KEY, [{ id: 'onboarding.emailCheck', complete: true }]);
  await stageList.load();
  expect([stageFlags.isSearchIntroComplete(), stageFlags.isTodayCardWalkthroughComplete()]).toEqual([false, true]);
  stageFlags.resetStatusEmptyFor(['onboarding.emailCheck', 'unknown']);
  stageFlags.resetStatusCompleteFor('onboarding.todayCardWalkthrough');
  expect(await stored()).toEqual([{ id: 'onboarding.todayCardWalkthrough', complete: false }]);
});
