import type { Push } from './push';
import type { PushNote } from './pushNote';

const WEEK = 7 * 24 * 3600_000;
const notes: PushNote[] = [];

/** Opens the page again with the same storage. */
function openPage(): Push {
  jest.resetModules();
  jest.clearAllTimers();
  const { push } = require('./push') as { push: Push };
  push.configure({ onNotification: async (note) => void notes.push(note) });
  return push;
}

const reminder = (id: string, inMs: number, repeatType?: 'week') => ({
  title: id,
  message: 'Open it',
  userInfo: { id, app_link: 'saves/Books' },
  date: new Date(Date.now() + inMs),
  repeatType,
});

beforeEach(() => {
  jest.useFakeTimers();
  localStorage.clear();
  notes.length = 0;
});
afterEach(() => jest.useRealTimers());

test('shows a reminder once, even if the page was closed when it was due', async () => {
  openPage().schedule(reminder('book', 60_000));
  await jest.advanceTimersByTimeAsync(10_000);
  openPage();
  await jest.advanceTimersByTimeAsync(60_000);
  openPage();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(notes).toMatchObject([{ title: 'book', foreground: true, data: { app_link: 'saves/Books', remote: false } }]);
});

test('repeats a weekly reminder, and never shows a canceled one', async () => {
  const first = openPage();
  first.schedule(reminder('weekly', 1000, 'week'));
  first.schedule(reminder('gone', 1000));
  first.cancel('gone');
  await jest.advanceTimersByTimeAsync(2 * WEEK + 2000);
  expect(notes.map(({ title }) => title)).toEqual(['weekly', 'weekly', 'weekly']);

  openPage().cancel(); // The stored reminders haven't been read yet.
  await jest.advanceTimersByTimeAsync(2 * WEEK);
  expect(notes).toHaveLength(3);
});

test("calls back with an error when the browser doesn't support notifications", async () => {
  const push = openPage();
  const failed = jest.fn();
  push.setHandlers(jest.fn(), failed);
  await push.requestPermissions();
  expect(failed).toHaveBeenCalledTimes(1);
});

test("calls back when the browser doesn't respond", async () => {
  const silent = { permission: 'default', requestPermission: () => new Promise(() => {}) };
  Object.defineProperty(window, 'Notification', { value: silent, configurable: true });
  const push = openPage();
  const failed = jest.fn();
  push.setHandlers(jest.fn(), failed);
  void push.requestPermissions();
  await jest.advanceTimersByTimeAsync(15 * 60_000);
  expect(failed).toHaveBeenCalledTimes(1);
  Reflect.deleteProperty(window, 'Notification');
});
