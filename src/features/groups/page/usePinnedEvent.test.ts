import { act, renderHook } from '@testing-library/react-native';
import { events } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { usePinnedEvent } from './usePinnedEvent';

test('begins with the next event that is already known, and ignores past ones and those of other groups', () => {
  session.begin('token');
  fakeServer(new Promise<object>(() => {}));
  const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  const add = (_id: string, club: string, hours: number) =>
    events.upsert({ _id, club, startTime: inHours(hours), endTime: inHours(hours + 1) });
  add('later', 'g1', 5);
  add('past', 'g1', -5);
  add('other', 'g2', 1);
  add('next', 'g1', 2);
  const { result } = renderHook(() => usePinnedEvent({ _id: 'g1' }, undefined, true));
  expect(result.current.event?._id).toBe('next');
});

test('shows the next event when the current one is over', async () => {
  session.begin('token');
  const start = Date.parse('2026-05-05T18:00:00Z');
  jest.useFakeTimers({ now: start });
  const [tonight, tomorrow] = [1, 25].map((hours) => ({
    _id: `in ${hours}`,
    club: 'g3',
    startTime: new Date(start).toISOString(),
    endTime: new Date(start + hours * 3_600_000).toISOString(),
  }));
  events.upsert(tonight!);
  fakeServer({ events: [tonight] }, { event: tonight }, { events: [tomorrow] }, { event: tomorrow });
  const { result } = renderHook(() => usePinnedEvent({ _id: 'g3' }, undefined, true));
  await act(settled);
  await act(settled);
  expect(result.current.event?._id).toBe('in 1');
  act(() => jest.advanceTimersByTime(3_601_000));
  await act(settled);
  expect(result.current.event?._id).toBe('in 25');
  jest.useRealTimers();
});
