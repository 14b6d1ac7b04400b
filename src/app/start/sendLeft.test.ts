import { CommentService } from '@/api/CommentService';
import { HeartbeatService } from '@/api/HeartbeatService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { KVComment } from '@/records/comments/KVComment';
import { deviceStore } from '@/session/cache/deviceStore';
import { drafts } from '@/session/drafts';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { sendLeft } from './sendLeft';

const comment = { comment: 'Both "endings"' } as KVComment;
const kept = async () => (await deviceStore.keys()).filter((key) => key.startsWith('unanswered.'));

/** Writes a comment of which the server says nothing, and gives the device to the next run of the app. */
async function writeAndClose() {
  fakeServer({});
  HeartbeatService.beatIt('launched', {});
  await settled(); // the server has said that it does each write once
  fakeServer(new Promise(() => {}));
  CommentService.comment('i1', comment, () => {});
  await settled();
  for (const key of await kept()) {
    const text = (await deviceStore.read(key))!;
    await deviceStore.remove([key]);
    await deviceStore.write('unanswered.before', text.replace(key.split('.')[1]!, 'before'));
  }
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
