import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import type { Failure, User } from '@/core/types';
import { webLinks } from '@/nav/links/webLinks';
import { navigationRef } from '@/nav/navigationRef';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { following } from './following';
import { referrals } from './referrals';

const LINK = 'https://www.korvanta.example/invitedby/ben/?c=1';
const turn = () => new Promise((resolve) => setTimeout(resolve, 20));

const follow = jest.spyOn(following, 'handleFollow').mockImplementation(() => {});
const credit = jest.spyOn(UserService, 'addUserToReferredUsers').mockImplementation(() => {});
const update = jest.spyOn(UserService, 'updateUser').mockImplementation(() => {});
const openPage = jest.spyOn(webLinks, 'openWebURLContent').mockImplementation(() => {});
const find = jest.spyOn(UserService, 'getBasicUserById');

let answers: [Failure | null, User | null][];
beforeEach(() => {
  jest.clearAllMocks();
  find.mockImplementation((_id, done) => done(...answers.shift()!));
  CacheManager.removeItem(Constants.EVENTS.HAS_CHECKED_FOR_REFERRAL);
  CacheManager.setItem(Constants.REFERER_WEB_DEEPLINK, LINK);
  session.begin('token');
  session.setUser({ _id: 'me' });
});

let isFocused = true;
const check = () => referrals.referralCheck('Community', () => isFocused);

async function visitCommunityTwice() {
  await Promise.all([check(), check()]);
  await turn();
  await check();
  await turn();
}

test('follows the inviter, credits them once and opens the shared page', async () => {
  answers = [[null, { _id: 'ben' }]];
  await visitCommunityTwice();
  expect(find.mock.calls.map(([id]) => id)).toEqual(['ben']);
  expect([follow.mock.calls.length, credit.mock.calls, update.mock.calls, openPage.mock.calls]).toEqual([
    1,
    [['ben']],
    [[{ referrer: 'ben' }]],
    [[LINK]],
  ]);
});

test('waits to open the shared page until the user returns from another screen', async () => {
  let onMove = () => {};
  jest.spyOn(navigationRef, 'addListener').mockImplementation((_event, listener) => {
    onMove = listener as () => void;
    return () => (onMove = () => {});
  });
  answers = [[null, { _id: 'ben' }]];
  isFocused = false;
  await visitCommunityTwice();
  onMove();
  await turn();
  expect([follow.mock.calls.length, openPage.mock.calls.length]).toEqual([1, 0]);
  isFocused = true;
  onMove();
  onMove();
  await turn();
  expect(openPage.mock.calls).toEqual([[LINK]]);
});

test('opens the shared page on the first visit to Community, even after a restart', async () => {
  answers = [[null, { _id: 'ben' }]];
  await referrals.referralCheck('Today');
  await turn();
  expect([follow.mock.calls.length, openPage.mock.calls.length]).toEqual([1, 0]);
  session.begin('token'); // as after a restart
  session.setUser({ _id: 'me' });
  for (let visit = 0; visit < 2; visit++) {
    await check();
    await turn();
  }
  expect([follow.mock.calls.length, openPage.mock.calls]).toEqual([1, [[LINK]]]);
});

test.each<[string, typeof answers, looks: number, credits: number]>([
  [
    'retries a failed lookup on the next visit',
    [
      [{ message: 'offline' }, null],
      [null, { _id: 'ben' }],
    ],
    2,
    1,
  ],
  ["doesn't look up a deleted inviter again", [[{ code: 1008, message: '' }, null]], 1, 0],
  ['credits nobody when users open their own link', [[null, { _id: 'me' }]], 1, 0],
])('%s', async (_name, given, looks, credits) => {
  answers = given;
  await visitCommunityTwice();
  expect([find.mock.calls.length, credit.mock.calls.length]).toEqual([looks, credits]);
});
