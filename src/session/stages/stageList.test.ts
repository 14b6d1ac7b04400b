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

test('a new account has the first steps before it, also after a restart', async () => {
  await stageList.load();
  expect([stageFlags.getAppLoadedStatus(), stageFlags.isMyStuffInitialTabMessageComplete()]).toEqual([true, false]);
  stageList.startAnew();
  stageFlags.setMyStuffInitialTabMessageComplete();
  stageList.reset(); // the next start of the app
  await stageList.load();
  expect([stageFlags.getAppLoadedStatus(), stageFlags.isMyStuffInitialTabMessageComplete()]).toEqual([false, true]);
});

test('a mark that is set while the stored ones are read neither replaces them nor gets lost', async () => {
  CacheManager.setItem(KEY, [{ id: 'onboarding.searchIntro', complete: true }]);
  const loading = stageList.load();
  stageFlags.setNotificationStatusComplete();
  await loading;
  expect(await stored()).toEqual([
    { id: 'onboarding.searchIntro', complete: true },
    { id: 'onboarding.notification_complete', complete: true },
  ]);
});

test('a stage that the stored list lacks counts as ahead, except the walk of those who were here before it', async () => {
  CacheManager.setItem(KEY, [{ id: 'onboarding.emailCheck', complete: true }]);
  await stageList.load();
  expect([stageFlags.isSearchIntroComplete(), stageFlags.isTodayCardWalkthroughComplete()]).toEqual([false, true]);
  stageFlags.resetStatusEmptyFor(['onboarding.emailCheck', 'unknown']);
  stageFlags.resetStatusCompleteFor('onboarding.todayCardWalkthrough');
  expect(await stored()).toEqual([{ id: 'onboarding.todayCardWalkthrough', complete: false }]);
});
