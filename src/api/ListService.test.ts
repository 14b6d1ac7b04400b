import { EventEmitterManager } from '@/core/EventEmitterManager';
import { threads } from '@/records/comments/threads';
import { comments, lists } from '@/records/tables';
import { session } from '@/session/session';
import { peer } from '@/session/tv/peer';
import { fakeServer, settled } from '@/test/fakeServer';
import { FileService } from './FileService';
import { ListService } from './ListService';

const emit = jest.spyOn(EventEmitterManager, 'emit');
const tv = { send: jest.fn() };
const shows = { _id: 'l1', categories: ['Shows'] };

beforeEach(() => {
  jest.clearAllMocks();
  session.begin('token');
  session.setUser({ _id: 'ann' });
  peer.connect(tv);
});
afterAll(() => peer.connect(null));

test('removes archived items from a list', async () => {
  fakeServer({ list: { _id: 'l1', items: [{ title: 'a' }, { title: 'b', archived: true }] } });
  const done = jest.fn();
  ListService.getListById('l1', 'items', null, done);
  await settled();
  expect(done).toHaveBeenCalledWith(null, { _id: 'l1', items: [{ title: 'a' }] });
});

test('updates known comments on a list if another user has deleted them since', async () => {
  threads.upsert([{ _id: 'c1', comment: 'Spoiler', commentedOnObject: 'l1', archived: false }]);
  fakeServer({ list: { _id: 'l1', comments: [{ _id: 'c1', comment: '', commentedOnObject: 'l1', archived: true }] } });
  ListService.getListById('l1', null, null, jest.fn());
  await settled();
  expect(comments.get('c1')).toMatchObject({ comment: '', archived: true });
});

test('keeps a title that was added while an edit of the list was being sent', async () => {
  const [list, items] = [{ _id: 'l1', items: [] }, [{ title: 'Dune' }]];
  lists.upsert(list);
  let respond = () => {};
  fakeServer(new Promise((resolve) => (respond = () => resolve({ list }))));
  ListService.updateList('l1', { title: 'Deserts' });
  lists.applyOptimistically(list, { items })(true);
  respond();
  await settled();
  expect(lists.get('l1')).toMatchObject({ items });
});

test.each([
  ['sends a followed list of shows to the TV', 'follow', { list: shows }, [{ listId: 'l1' }]],
  ['clears the list on the TV after unfollowing', 'unfollow', { list: shows }, [{}]],
  ['doesn’t send lists of books to the TV', 'follow', { list: { _id: 'l1', categories: ['Books'] } }, []],
  ['refreshes the lists even after an error', 'follow', { error: { code: 1 } }, []],
] as const)('%s', async (_, operation, reply, messages) => {
  fakeServer(reply);
  ListService[operation]('l1');
  await settled();
  expect(emit.mock.calls).toEqual([[null, 'triggerRefreshFollowedLists']]);
  expect(tv.send.mock.calls).toEqual(
    messages.map((message) => [{ type: 'multipeer.type.share_list', fromUser: 'ann', ...message }]),
  );
});

test('fails when the new cover was uploaded but not added to the list', async () => {
  fakeServer({ error: { code: 1 } });
  jest.spyOn(FileService, 'saveImage').mockImplementation((_, done) => done(undefined, 'https://x/p.jpg'));
  const done = jest.fn();
  ListService.savePhoto('l1', 'file:///p.jpg', done);
  await settled();
  expect(done.mock.calls).toEqual([[{ code: 1 }, 'https://x/p.jpg', undefined]]);
});
