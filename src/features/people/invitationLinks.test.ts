import { UserService } from '@/api/UserService';
import { startAnalytics } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { installData } from '@/nav/links/installData';
import { product } from '@/platform/analytics';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { following } from './following';
import { invitationLinks } from './invitationLinks';

const LINK = 'https://www.korvanta.example/invitedby/ben?c=1';
const track = jest.spyOn(product, 'track').mockImplementation(() => {});
const launch = jest.spyOn(DeeplinkManager, 'setInitialDeeplink').mockImplementation(() => {});
const follow = jest
  .spyOn(following, 'autoFollowEachother')
  .mockImplementation((_user, _origin, _quiz, done) => done?.(null, null));
const turn = () => new Promise((resolve) => setTimeout(resolve, 20));

beforeAll(() => startAnalytics('token'));
beforeEach(() => {
  jest.clearAllMocks();
  session.setUser({ _id: 'me', clubs: ['mine'] } as never);
});

test('stores an invitation that was opened before sign-in, and makes both people follow each other once the user has signed in', async () => {
  const find = jest.spyOn(UserService, 'getBasicUserById').mockImplementation((id, done) => done(null, { _id: id! }));
  session.end();
  invitationLinks.checkInvitedbyDeeplink(LINK);
  await turn();
  expect(follow).not.toHaveBeenCalled();

  session.setUser({ _id: 'me' });
  await invitationLinks.referralInvitedbyCheck();
  await turn();
  expect([find.mock.calls[0]![0], follow.mock.calls[0]![0], launch.mock.calls]).toEqual([
    'ben',
    { _id: 'ben' },
    [[LINK]],
  ]);
  await invitationLinks.referralInvitedbyCheck();
  await turn();
  expect(follow).toHaveBeenCalledTimes(1);

  jest.spyOn(UserService, 'isFollowing').mockReturnValue(true);
  invitationLinks.checkInvitedbyDeeplink(LINK);
  await turn();
  expect([follow.mock.calls.length, launch.mock.calls.length]).toEqual([1, 1]);
});

test("ignores the user's own invitation", async () => {
  jest.spyOn(UserService, 'getBasicUserById').mockImplementation((_handle, done) => done(null, { _id: 'me' }));
  jest.spyOn(UserService, 'isFollowing').mockReturnValue(false);
  invitationLinks.checkInvitedbyDeeplink(LINK);
  await turn();
  expect(follow).not.toHaveBeenCalled();
});

test("reports a join for the last of several simultaneous group links once, but none for links to the user's own groups", async () => {
  const group = (rest: string) => `https://www.korvanta.example/club/all/${rest}`;
  invitationLinks.checkGroupDeeplink(group('first'));
  invitationLinks.checkGroupDeeplink(group('g1?x=1'));
  await turn();
  invitationLinks.checkGroupDeeplink(group('g1?x=1'));
  await turn();
  invitationLinks.checkGroupDeeplink(group('mine/ben'));
  await turn();
  const joined = track.mock.calls.filter(([name]) => name === 'Joined From Group Invite');
  expect(joined).toEqual([[expect.anything(), expect.objectContaining({ 'Group Id': 'g1', InvitedBy: undefined })]]);
  expect(processState.groupJoinFromDeeplink).toBe(group('mine/ben'));
});

test('stores the code and name of the TV whose link was opened', () => {
  invitationLinks.checkTVOnboardingDeeplink('https://x/tvAuth', { af_sub1: '1234', tvDeviceName: 'Living room' });
  expect(processState.connectedTV).toEqual({ code: '1234', deviceName: 'Living room' });
  expect(processState.useTVOnboardingFlow).toBe(true);
});

test('uses the install data to tell whether someone invited the user', async () => {
  const ask = () => new Promise((resolve) => installData.wasUserInvitedIndividually(resolve));
  expect(await ask()).toBe(false);
  CacheManager.setItem(Constants.REFERER_WEB_DEEPLINK, LINK);
  expect(await ask()).toBe(true);
});
