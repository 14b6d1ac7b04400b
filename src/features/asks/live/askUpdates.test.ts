import { Config } from '@/api/Config';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { globalRootStore } from '@/features/stores/RootStore';
import * as hub from '@/platform/hub';
import { suggestionsOf } from '@/records/suggestions';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { subscribe } from './askUpdates';

const { askStore } = globalRootStore;
const stop = jest.fn();
const connection = { stop, send: jest.fn() };
const open = jest.spyOn(hub, 'openHub');
/** Simulates an update from the server on the latest connection. */
const send = (update: unknown) => open.mock.lastCall![2].askUpdate!(update as never);
const added = (_id: string, parentAsk = 'a') => ({
  name: 'global.suggestionAdded',
  data: { suggestion: { _id, parentAsk } },
});
const known = () => suggestionsOf(askStore.getStoredAskById('a')!).length;

beforeEach(() => {
  Object.assign(Config, { askSocketHost: 'https://korvanta.example' });
  jest.useFakeTimers();
  jest.clearAllMocks();
  open.mockImplementation(async () => connection);
  session.begin('token');
  resetRecords();
  askStore.updateAsk({ _id: 'a', owner: 'ben' });
  fakeServer({ url: '/hub/', accessToken: 't' });
});
afterEach(() => jest.useRealTimers());

test('shares one connection between views and closes it with the last view', async () => {
  const unsubscribe = [subscribe('a'), subscribe('a')];
  await jest.advanceTimersByTimeAsync(10);
  unsubscribe[0]!();
  expect([open.mock.calls.length, stop.mock.calls.length]).toEqual([1, 0]);
  unsubscribe[1]!();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('closes a connection that opens after its view has closed', async () => {
  open.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve(connection), 500)));
  const unsubscribe = subscribe('a');
  await jest.advanceTimersByTimeAsync(10);
  unsubscribe();
  await jest.advanceTimersByTimeAsync(1000);
  expect(stop).toHaveBeenCalledTimes(1);
});

test('connects when the user is online again if the ask was opened offline', async () => {
  open.mockRejectedValueOnce(new Error('Network request failed'));
  const unsubscribe = subscribe('a');
  const counts: number[] = [];
  for (let times = 0; times < 3; times++) {
    await jest.advanceTimersByTimeAsync(10);
    counts.push(open.mock.calls.length);
    EventEmitterManager.emit(null, APP_EVENTS.RESUME);
  }
  expect(counts).toEqual([1, 2, 2]);
  unsubscribe();
});

test('applies updates one by one, ignores invalid and unrelated ones, and refetches the ask after reconnecting', async () => {
  const unsubscribe = subscribe('a');
  await jest.advanceTimersByTimeAsync(10);
  [added('s1'), null, { name: 'global.suggestionAdded' }, added('s2', 'b'), added('s3')].forEach(send);
  expect(known()).toBe(1);
  await jest.advanceTimersByTimeAsync(3500);
  expect(known()).toBe(2);
  const requests = fakeServer({ ask: { _id: 'a', owner: 'ben', askText: 'Still there?' } });
  open.mock.lastCall![3]!.onReturn!();
  await jest.advanceTimersByTimeAsync(10);
  expect(requests.map(({ path }) => path)).toEqual(['/api/asks/a?skipCache=1']);
  unsubscribe();
});

test("keeps the user's vote for an item that another user has suggested at the same time", async () => {
  const unsubscribe = subscribe('a');
  await jest.advanceTimersByTimeAsync(10);
  const dune = { _id: 's2', parentAsk: 'a', likes: [{ _id: 'ben' }] };
  [added('s1'), { name: 'global.suggestionAdded', data: { suggestion: dune } }].forEach(send);
  askStore.onSuggest({ ...dune, likes: [...dune.likes, { _id: 'ann' }] }, { _id: 'a' });
  await jest.advanceTimersByTimeAsync(3500);
  expect(suggestionsOf(askStore.getStoredAskById('a')!).map((one) => one.likes?.length)).toEqual([undefined, 2]);
  unsubscribe();
});
