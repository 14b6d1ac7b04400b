import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { accountState } from '@/session/accountState';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { anyUrl } from '@/test/anyUrl';
import { fakeServer, settled } from '@/test/fakeServer';
import { AskService } from './AskService';
import { ClubsService } from './ClubsService';
import { request } from './CoreService';
import { FeedService } from './FeedService';
import { GroupCreationService } from './GroupCreationService';
import { GroupService } from './GroupService';
import { ItemService } from './ItemService';
import { ListService } from './ListService';
import { PreferenceService } from './PreferenceService';
import { UserService } from './UserService';

type Done = () => void;

const item: Item = { _id: 'i1', thirdPartyId: 1, title: 'Dune', categories: ['Books'] };
const user = { _id: 'ann', clubs: ['c1'], settings: [], streamingServices: ['Netflix'] };
const report = { reportType: 'item', reportedItem: 'i1', reportedUser: 'ben' };
/** Has every field that any of the calls below expects. */
const reply = {
  ask: { _id: 'a1' },
  club: { _id: 'c1' },
  clubs: { _id: 'c1' },
  contentPreferences: {},
  feed: [{ type: 'item', source: item }],
  group: {},
  item,
  itemResults: { i1: item },
  list: { _id: 'l1' },
  success: true,
  suggestion: {},
  user,
  users: [user],
};

const changes: Record<string, (done: Done) => unknown> = {
  'a profile': (done) => UserService.updateUser({ bio: 'x' }, done),
  'an email address': (done) => UserService.updateEmail('ann@x.example', done),
  'a new follower': (done) => UserService.follow('ben', done),
  'several followed users': (done) => UserService.followAll(['ben'], true, done),
  'unfollowed users': (done) => UserService.unfollowAll(['ben'], done),
  'a private profile': (done) => UserService.markProfilePrivate(done),
  'own followers': (done) => UserService.getFollowers('ann', done),
  interests: (done) => UserService.updateInterestProfile({ Books: [] }, done),
  settings: (done) => UserService.getSettings(done),
  'a setting': (done) => UserService.updateSetting('a', true, done),
  'streaming services': (done) => UserService.updateStreamingServices(['Netflix'], done),
  'the quiz setting': (done) => UserService.updateShowQuiz(true, done),
  'similar users': (done) => UserService.getSimilarUsers(done),
  'own asks': (done) => UserService.getMyAsks(done),
  'a saved item': (done) => ItemService.bookmark(item, done),
  'an item in a list': (done) => ItemService.addToList('i1', 'l1', done),
  'several recommended items': (done) => ItemService.batchRecAndComment([item], done),
  'a new list': (done) => ListService.createList({ list: {} }, done),
  'a changed list': (done) => ListService.updateList('l1', {}, done),
  'a followed list': (done) => ListService.follow('l1', done),
  'a new ask': (done) => AskService.create({ askText: '?', categories: [], networkType: 'korvanta' }, done),
  'a closed ask': (done) => AskService.closeAsk('a1', done),
  'a suggestion': (done) => AskService.createSuggestion('a1', { ...item }, done),
  'a joined group': (done) => ClubsService.join('c1', null, done),
  'a checked membership': (done) => ClubsService.verifyMember('c1', done),
  'a new group': (done) => GroupCreationService.createGroup('G', '', 'Books', '', true).then(done),
  'a new group member': (done) => GroupService.addUserToGroup('g1', 'ann', done),
  'a hidden post': (done) => PreferenceService.hidePost(report, done),
  'a muted user': (done) => PreferenceService.muteUser(report, done),
  'a dismissed item': (done) => PreferenceService.dismissItem('Books', 1, done),
  'a feed of one category': (done) => FeedService.getDiscoverFeed(['Books'], true, done),
  'a carousel': (done) => FeedService.getDataForBand({ api: anyUrl('/band') }, done),
};

const effects = [
  jest.spyOn(accountState, 'setCurrentUser'),
  jest.spyOn(session, 'setUser'),
  jest.spyOn(EventEmitterManager, 'emit'),
  jest.spyOn(CacheManager, 'setItemWithToken'),
  jest.spyOn(itemRecords, 'batchAddItemsToMap'),
];

/** Counts the side effects of a response that arrives while the user is signed in, or after they have signed out. */
async function effectsOf(call: (done: Done) => unknown, leaves: boolean) {
  session.begin('token');
  session.setUser({ ...user });
  let come = () => {};
  fakeServer(new Promise((resolve) => (come = () => resolve(reply))));
  const done = jest.fn();
  void call(done);
  await settled();
  await settled();
  if (leaves) session.end();
  for (const effect of effects) effect.mockClear();
  come();
  for (let steps = 0; steps < 5; steps += 1) await settled();
  expect(done).toHaveBeenCalledTimes(leaves ? 0 : 1);
  return effects.reduce((sum, { mock }) => sum + mock.calls.length, 0);
}

test('calls back to visitors and the current user, but not to the previous user', async () => {
  let respond = () => {};
  fakeServer(new Promise((resolve) => (respond = () => resolve({ ok: true }))));
  const called: string[] = [];
  const send = (who: string) => request.get(anyUrl('/api/x'), () => called.push(who));
  session.end();
  send('a visitor');
  session.begin('one');
  send('one');
  session.end();
  session.begin('two');
  send('two');
  respond();
  for (let steps = 0; steps < 5; steps += 1) await settled();
  expect(called).toEqual(['a visitor', 'two']);
});

test.each(Object.entries(changes))('ignores a response that arrives after sign-out: %s', async (_, call) => {
  expect(await effectsOf(call, true)).toBe(0);
  expect(await effectsOf(call, false)).toBeGreaterThan(0);
});
