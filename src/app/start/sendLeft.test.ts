import { CommentService } from '@/api/CommentService';
import { request } from '@/api/CoreService';
import { HeartbeatService } from '@/api/HeartbeatService';
import { itemWrites } from '@/api/items/itemWrites';
import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { KVComment } from '@/records/comments/KVComment';
import { likeChange } from '@/records/likes';
import { lists } from '@/records/tables';
import { deviceStore } from '@/session/cache/deviceStore';
import { drafts } from '@/session/drafts';
import { pendingWrites } from '@/session/pendingWrites';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { retryLeft, sendLeft } from './sendLeft';

const comment = { comment: 'Both "endings"' } as KVComment;
const kept = async () => (await deviceStore.keys()).filter((key) => key.startsWith('unanswered.'));

/** Writes something, then closes the app before the server responds. */
async function writeAndClose(write = () => CommentService.comment('i1', comment, () => {})) {
  fakeServer({});
  HeartbeatService.beatIt('launched', {});
  await settled(); // With this response, the server announces that it applies each write only once.
  const asked = fakeServer(new Promise(() => {}));
  write();
  await settled();
  pendingWrites.storeQueued();
  await settled();
  for (const [at, key] of (await kept()).entries()) {
    const text = (await deviceStore.read(key))!;
    await deviceStore.remove([key]);
    await deviceStore.write(`unanswered.before${at}`, text.replace(key.split('.')[1]!, `before${at}`));
  }
  return asked;
}

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test('resends an interrupted write once at the next start, and discards its draft', async () => {
  await writeAndClose();
  drafts.save('comment i1', { text: `${comment.comment} ` });
  drafts.save('comment i2', { text: 'Something else' });
  const asked = fakeServer({ comment: { _id: 'c1' } });
  expect(await sendLeft()).toBe(true);
  expect(asked).toEqual([{ method: 'POST', path: '/api/comments/i1', body: { comment } }]);
  expect([drafts.get('comment i1'), drafts.get('comment i2')?.text]).toEqual([undefined, 'Something else']);
  // The draft must be deleted from storage too, because the app may be closed at any moment.
  expect(await deviceStore.read('drafts')).not.toContain('endings');
  expect(await sendLeft()).toBe(false);
});

test('keeps a list that the user is writing if its title also occurs in an interrupted write', async () => {
  const item = { title: 'Dune', categories: ['Movies'], description: 'A war on a desert planet' };
  await writeAndClose(() => {
    pendingWrites.durably(() => itemWrites.create(item));
    CommentService.comment('i1', comment, () => {});
  });
  const titles = ['Dune', 'Movies', 'War', 'end'];
  for (const text of titles) drafts.save(`new list ${text}`, { text, list: { items: [item] } });
  fakeServer({ item, comment: { _id: 'c1' } });
  expect(await sendLeft()).toBe(true);
  expect(titles.filter((text) => !drafts.get(`new list ${text}`))).toEqual([]);
});

test('resends an interrupted change at the next start, followed by the changes that were waiting for it', async () => {
  const list = { _id: 'l1', likes: [] as string[] };
  const like = (likesNow: boolean) =>
    lists.change(
      list,
      likeChange(likesNow, (done) => ListService[likesNow ? 'like' : 'unlike']('l1', done)),
    );
  const sent = await writeAndClose(() => [true, false, true].forEach(like));
  expect(sent).toHaveLength(1);
  const paths = sent.map(({ path }) => path);
  const asked = fakeServer({ list });
  await sendLeft();
  expect(asked.map(({ path }) => path)).toEqual([paths[0], '/api/lists/unlike/l1', paths[0]]);
});

test('sends a waiting change once if the user returns to the app, and not again at the next start', async () => {
  let answerFirst = (_reply: object) => {};
  const asked = fakeServer(new Promise<object>((resolve) => (answerFirst = resolve)), {});
  UserService.follow('ben');
  UserService.unfollow('ben');
  pendingWrites.storeQueued();
  await settled();
  expect([asked.length, (await kept()).length]).toEqual([1, 2]);
  answerFirst({});
  await settled();
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/api/users/follow/ben', '/api/users/unfollow/ben']);
  expect(await kept()).toEqual([]);
});

test('resends a write once the user is online again, if the app was started offline', async () => {
  await writeAndClose();
  jest.spyOn(request, 'resend').mockImplementationOnce((_write, callback) => {
    const error = new Error('offline');
    pendingWrites.markOutcomeUnknown(error);
    callback({ error });
  });
  const asked = fakeServer({ comment: { _id: 'c1' } });
  expect([await sendLeft(), await retryLeft(), await retryLeft()]).toEqual([true, true, false]);
  expect([asked.length, await kept()]).toEqual([1, []]);
});

test("doesn't wait for the writes of a session that has ended, because they are never answered", async () => {
  await writeAndClose();
  fakeServer(new Promise(() => {}));
  void sendLeft();
  await settled();
  session.begin('another');
  session.setUser({ _id: 'ben' });
  expect(await retryLeft()).toBe(false);
});

test('never sends a pending write as another user', async () => {
  await writeAndClose();
  session.begin('another');
  session.setUser({ _id: 'ben' });
  const asked = fakeServer({});
  expect([await sendLeft(), asked, await kept()]).toEqual([false, [], []]);
});

test('waits until the app has started before it shows an error', async () => {
  await writeAndClose();
  const told = jest.fn();
  const listener = EventEmitterManager.addListener(null, Constants.EVENTS.SHOW_TOAST, ([{ bodyText }]) =>
    told(bodyText),
  );
  fakeServer({ error: { code: 1000, message: 'Not now.' } });
  phase.enter('loading');
  await sendLeft();
  jest.useFakeTimers();
  jest.advanceTimersByTime(5000);
  expect([told.mock.calls, await kept()]).toEqual([[], []]);
  phase.enter('main');
  jest.advanceTimersByTime(5000);
  expect(told.mock.calls).toEqual([['Not now.']]);
  jest.useRealTimers();
  listener.remove();
});
