import { EventEmitterManager } from '@/core/EventEmitterManager';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ClubsService } from './ClubsService';
import { GroupCreationService } from './GroupCreationService';

const emit = jest.spyOn(EventEmitterManager, 'emit');
const done = jest.fn();
const event = { _id: 'e1', club: { _id: 'g1' } };

beforeEach(() => {
  jest.clearAllMocks();
  session.begin('token');
  session.setUser({ _id: 'ann', clubs: ['g1'] });
});

test.each([
  ['/api/clubs/g1/feed?', () => ClubsService.getClubFeed('g1', 'global', null, done)],
  [
    '/api/clubs/g1/feed/lists?listsBefore=a%26b&',
    () => ClubsService.getClubFeed('g1', 'lists', { listsBefore: 'a&b' }, done),
  ],
  ['/api/clubrecs/recommendations/g1?cateogry=Books', () => ClubsService.getRecommendationsForGroup('g1', 'Books')],
  ['/api/clubs/events/g1/active?limit=1', () => ClubsService.getActiveEventsForClub('g1', 0, done)],
  ['/api/clubs/events/list/upcoming/', () => ClubsService.getAllEvents('', done)],
  ['/api/v3/clubs/g1/events/e1/members?max=50', () => ClubsService.getEventMembers(event)],
  [
    '/api/clubs/discover/new/clubs/tv%20&%20movies',
    () => ClubsService.discoverNewClubsWithCategory('tv & movies', done),
  ],
])('requests %s', async (path, call) => {
  const asked = fakeServer();
  void call();
  await settled();
  expect(asked.map((request) => request.path)).toEqual([path]);
});

test('reports a new installation only when joining by invitation, and refreshes the groups even after a failure', async () => {
  const asked = fakeServer({ error: { code: 1 } });
  ClubsService.setNewInstall(true);
  ClubsService.join('g1');
  ClubsService.join('g1', 'bob', done);
  await settled();
  expect(asked.map(({ body }) => body)).toEqual([{}, { invitedBy: 'bob', isNewInstall: true }]);
  expect(emit.mock.calls).toEqual([
    [null, 'discoverBands.myClubs'],
    [null, 'discoverBands.myClubs'],
  ]);
});

const group = { _id: 'g1', name: 'Readers' };
const closed = { ...group, archived: true };
test.each([
  ['a member', [{ clubs: group }, { user: { _id: 'ann', clubs: ['g1'] } }], [true, group], 0],
  ['a former member', [{ clubs: group }, { user: { _id: 'ann', clubs: [] } }], [false, group], 1],
  [
    'a member of a group that was deleted',
    [{ clubs: closed }, { user: { _id: 'ann', clubs: ['g1'] } }],
    [true, closed],
    1,
  ],
  ['an error if the server fails', [{ clubs: group }, { error: { code: 1 } }], [false, group, { code: 1 }], 0],
  ['an error for a deleted group', [{ error: { code: 1 } }], [false, undefined, { code: 1 }], 0],
])('verifies membership: %s', async (_, replies, expected, refreshes) => {
  fakeServer(...replies);
  ClubsService.verifyMember(group, done);
  await settled();
  expect(done.mock.calls).toEqual([expected]);
  expect(emit.mock.calls.filter(([, name]) => name === 'discoverBands.myClubs')).toHaveLength(refreshes);
});

test('keeps a group that the user joins while their membership is being verified', async () => {
  fakeServer({ clubs: group }, { user: { _id: 'ann', clubs: ['g1'] } });
  ClubsService.verifyMember(group, done);
  session.setUser({ _id: 'ann', clubs: ['g1', 'g2'] });
  await settled();
  expect(session.user.clubs).toEqual(['g1', 'g2']);
});

test('rejects when the response lacks the expected field', async () => {
  fakeServer({ members: {} });
  await expect(ClubsService.leaveEvent(event)).rejects.toEqual({ error: undefined });
  await expect(GroupCreationService.deleteGroup('g1')).rejects.toEqual({ error: undefined });
  expect(emit).not.toHaveBeenCalled();
});
