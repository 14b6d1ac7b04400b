import type { Push } from './push';
import type { PushNote } from './pushNote';

const WEEK = 7 * 24 * 3600_000;
const notes: PushNote[] = [];

/** The page as it is opened: the same storage, everything else new. */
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

test('a reminder comes once, also when the page was closed meanwhile', async () => {
  openPage().schedule(reminder('book', 60_000));
  await jest.advanceTimersByTimeAsync(10_000);
  openPage();
  await jest.advanceTimersByTimeAsync(60_000);
  openPage();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(notes).toMatchObject([{ title: 'book', foreground: true, data: { app_link: 'saves/Books', remote: false } }]);
});

test('a weekly one goes on, and a cancelled one never comes, whatever was stored before', async () => {
  const first = openPage();
  first.schedule(reminder('weekly', 1000, 'week'));
  first.schedule(reminder('gone', 1000));
  first.cancel('gone');
  await jest.advanceTimersByTimeAsync(2 * WEEK + 2000);
  expect(notes.map(({ title }) => title)).toEqual(['weekly', 'weekly', 'weekly']);

  openPage().cancel(); // before the stored ones have been read
  await jest.advanceTimersByTimeAsync(2 * WEEK);
  expect(notes).toHaveLength(3);
});

test('asking for permission answers also when the user refuses', async () => {
  const push = openPage();
  const failed = jest.fn();
  push.setHandlers(jest.fn(), failed);
  await push.requestPermissions();
  expect(failed).toHaveBeenCalledTimes(1);
});

test('a question that the browser never answers ends all the same', async () => {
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
