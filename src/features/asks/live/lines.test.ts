import { Config } from '@/api/Config';
import { globalRootStore } from '@/features/stores/RootStore';
import * as hub from '@/platform/hub';
import { suggestionsOf } from '@/records/suggestions';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { follow } from './lines';

const { askStore } = globalRootStore;
const stop = jest.fn();
const line = { stop, send: jest.fn() };
const open = jest.spyOn(hub, 'openHub');
/** Sends an update on the latest connection. */
const say = (update: unknown) => open.mock.lastCall![2].askUpdate!(update as never);
const added = (_id: string, parentAsk = 'a') => ({
  name: 'global.suggestionAdded',
  data: { suggestion: { _id, parentAsk } },
});
const known = () => suggestionsOf(askStore.getStoredAskById('a')!).length;

beforeEach(() => {
  Object.assign(Config, { askSocketHost: 'https://korvanta.example' });
  jest.useFakeTimers();
  jest.clearAllMocks();
  open.mockImplementation(async () => line);
  session.begin('token');
  resetRecords();
  askStore.updateAsk({ _id: 'a', owner: 'ben' });
  fakeServer({ url: '/hub/', accessToken: 't' });
});
afterEach(() => jest.useRealTimers());

test('shares one connection between views and closes it with the last view', async () => {
  const leave = [follow('a'), follow('a')];
  await jest.advanceTimersByTimeAsync(10);
  leave[0]!();
  expect([open.mock.calls.length, stop.mock.calls.length]).toEqual([1, 0]);
  leave[1]!();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('closes a connection that opens after its view has closed', async () => {
  open.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve(line), 500)));
  const leave = follow('a');
  await jest.advanceTimersByTimeAsync(10);
  leave();
  await jest.advanceTimersByTimeAsync(1000);
  expect(stop).toHaveBeenCalledTimes(1);
});

test('applies updates one by one, ignores invalid and foreign ones, and refetches after a reconnect', async () => {
  const leave = follow('a');
  await jest.advanceTimersByTimeAsync(10);
  [added('s1'), null, { name: 'global.suggestionAdded' }, added('s2', 'b'), added('s3')].forEach(say);
  expect(known()).toBe(1);
  await jest.advanceTimersByTimeAsync(3500);
  expect(known()).toBe(2);
  const asked = fakeServer({ ask: { _id: 'a', owner: 'ben', askText: 'Still there?' } });
  open.mock.lastCall![3]!.onReturn!();
  await jest.advanceTimersByTimeAsync(10);
  expect(asked.map(({ path }) => path)).toEqual(['/api/asks/a?skipCache=1']);
  leave();
});
