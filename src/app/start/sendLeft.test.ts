import { CommentService } from '@/api/CommentService';
import { HeartbeatService } from '@/api/HeartbeatService';
import { ListService } from '@/api/ListService';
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
import { sendLeft } from './sendLeft';

const comment = { comment: 'Both "endings"' } as KVComment;
const kept = async () => (await deviceStore.keys()).filter((key) => key.startsWith('unanswered.'));

/** Does something of which the server says nothing, and gives the device to the next run of the app. */
async function writeAndClose(write = () => CommentService.comment('i1', comment, () => {})) {
  fakeServer({});
  HeartbeatService.beatIt('launched', {});
  await settled(); // the server has said that it does each write once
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

test('what a closed tab cut off goes out at the next start, once, and is no draft any more', async () => {
  await writeAndClose();
  drafts.save('comment i1', { text: `${comment.comment} ` });
  drafts.save('comment i2', { text: 'Something else' });
  const asked = fakeServer({ comment: { _id: 'c1' } });
  expect(await sendLeft()).toBe(true);
  expect(asked).toEqual([{ method: 'POST', path: '/api/comments/i1', body: { comment } }]);
  expect([drafts.get('comment i1'), drafts.get('comment i2')?.text]).toEqual([undefined, 'Something else']);
  // The app may end in the next moment.
  expect(await deviceStore.read('drafts')).not.toContain('endings');
  expect(await sendLeft()).toBe(false);
});

test('a change that waited for an earlier one when the tab closed goes out after it', async () => {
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

test('it never goes out in the name of the next user', async () => {
  await writeAndClose();
  session.begin('another');
  session.setUser({ _id: 'ben' });
  const asked = fakeServer({});
  expect([await sendLeft(), asked, await kept()]).toEqual([false, [], []]);
});

test('what is refused then is told once the user has arrived', async () => {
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
