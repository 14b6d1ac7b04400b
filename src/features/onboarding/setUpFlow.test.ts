import { serviceHooks } from '@/api/serviceHooks';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import * as navigation from '@/nav/navigationRef';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { sendAbout } from './about/sendAbout';
import { choices } from './choices';
import { setUpFlow } from './setUpFlow';

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'nora' });
});

test('sends all categories unlocked so far, without rejected ones', async () => {
  const asked = fakeServer({ user: {} }, { error: { code: 1 } }, { user: {} });
  for (const names of [['Books'], ['Podcasts'], ['Movies', 'Shows']]) {
    setUpFlow.onboardingFlowComplete(names);
    await settled();
  }
  expect(asked.map(({ body }) => body)).toEqual([
    { categories: ['Books'] },
    { categories: ['Books', 'Podcasts'] },
    { categories: ['Books', 'Movies', 'Shows'] },
  ]);
});

test.each([
  [{ Movies: [], Shows: [] }, 'Screenplay', 'FollowInterstitial'],
  [{ Books: [] }, 'Books', 'FollowInterstitial'],
  [undefined, 'Screenplay', 'DemographicInfo'],
])(
  'continues the setup with the interests %j: schedules the reminder for %s and opens %s',
  (interestProfile, category, next) => {
    session.setUser({ _id: 'nora', interestProfile });
    OnboardingManager.reset();
    if (next === 'FollowInterstitial') OnboardingManager.markDemographicScreenCompleted();
    const remind = jest.spyOn(serviceHooks, 'remindOfRecommendations');
    const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
    void setUpFlow.navigateToPostSelectionScreen();
    expect(remind).toHaveBeenLastCalledWith(category);
    expect(push).toHaveBeenLastCalledWith(next, { origin: 'Onboarding' });
  },
);

test('resends the optional answers after the picks if the first request failed', async () => {
  jest.spyOn(navigation, 'push').mockImplementation(() => {});
  choices.setAbout({ birthYear: 1990, phone: 'none' });
  const asked = fakeServer({ error: { code: 1 } }, { user: { _id: 'nora', birthYear: 1990 } });
  await sendAbout();
  for (let round = 0; round < 2; round++) {
    void setUpFlow.navigateToPostSelectionScreen();
    await settled();
  }
  expect(asked.map(({ body }) => body)).toEqual([{ user: { birthYear: 1990 } }, { user: { birthYear: 1990 } }]);
});
