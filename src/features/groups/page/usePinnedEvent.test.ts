import { renderHook } from '@testing-library/react-native';
import { events } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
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
