import { track } from '@/core/analytics';
import { AppInitializer } from './AppInitializer';
import type { SetUp } from './setUps';

jest.mock('@/core/analytics', () => ({ track: jest.fn() }));
jest.mock('./setUps', () => ({ CHAINS: [] }));
jest.useFakeTimers();

const after = (name: string, ms: number): SetUp => ({ name, run: (done) => void setTimeout(done, ms) });
const never = (name: string): SetUp => ({ name, run: () => {} });

async function secondsToStart(...chains: SetUp[][]) {
  const done = jest.fn();
  void AppInitializer.beginInitializationSequence(done, chains);
  for (let second = 0; second <= 40; second++) {
    if (done.mock.calls.length) return second;
    await jest.advanceTimersByTimeAsync(1000);
  }
  return null;
}
const reports = () =>
  jest
    .mocked(track)
    .mock.calls.filter(([name]) => name === 'Loading Health Check')
    .map(([, props]) => props as Record<string, unknown>);

beforeEach(() => jest.mocked(track).mockClear());

test('reports nothing after a quick start', async () => {
  expect(await secondsToStart([after('a', 1000), after('b', 1000)], [after('c', 2500)])).toBe(3);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(reports()).toEqual([]);
});

test('reports a slow start twice, with the unfinished setups', async () => {
  const slow = ['AppSessionManager', 'ItemCache'].map((name) => [after(name, 12_000)]);
  expect(await secondsToStart([after('OnboardingManager', 10)], ...slow)).toBe(12);
  expect(reports().map((props) => [props['Uninitialized Managers'], props['Times Fired']])).toEqual([
    [['ItemCache', 'AppSessionManager'], 1],
    [['ItemCache', 'AppSessionManager'], 2],
  ]);
});

test('continues after a failed setup', async () => {
  const ran = jest.fn((done: () => void) => done());
  const broken: SetUp[] = [
    {
      name: 'throws',
      run: () => {
        throw new Error('no');
      },
    },
    { name: 'rejects', run: () => Promise.reject(new Error('no')) },
    { name: 'next', run: ran },
  ];
  expect(await secondsToStart(broken)).toBe(1);
  expect(ran).toHaveBeenCalledTimes(1);
});

test('stops waiting for a setup after half a minute, and still runs the next one', async () => {
  const ran = jest.fn();
  expect(await secondsToStart([never('stuck'), { name: 'next', run: ran }])).toBe(30);
  expect(ran).toHaveBeenCalledTimes(1);
});
