import { act, renderHook } from '@testing-library/react-native';
import type { ClubEvent } from '@/core/types';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { session } from '@/session/session';
import { useReadiness } from './useReadiness';

const MINUTE = 60_000;
const after = (ms: number) => new Date(Date.now() + ms).toISOString();

beforeEach(() => {
  jest.useFakeTimers();
  session.begin('token');
  session.setUser({ _id: 'ann' });
});
afterEach(() => jest.useRealTimers());

test.each<[what: string, minutes: number, event: Partial<ClubEvent>, soon: string, later: string]>([
  ['half an hour early', 30, {}, 'closed', 'closed'],
  ['five minutes early', 5, {}, 'soon', 'open'],
  ['five minutes early, for a speaker', 5, { featuredSpeakers: ['ann'] }, 'open', 'open'],
  ['while it runs', -20, {}, 'open', 'open'],
  ['when the host has ended it', -20, { ended: true }, 'over', 'over'],
  ['in its last minutes', -177, {}, 'open', 'over'],
])(
  'determines whether an event can be joined, now and five minutes later: %s',
  (_what, minutes, fields, soon, later) => {
    const start = minutes * MINUTE;
    const event = {
      _id: 'e',
      owner: 'greta',
      startTime: after(start),
      endTime: after(start + 180 * MINUTE),
      ...fields,
    };
    const { result, unmount } = renderHook(() => useReadiness(event), { wrapper: StoreProvider });
    const stateAfter = (ms: number) => {
      act(() => jest.advanceTimersByTime(ms));
      const { isLive, startingSoon, hasEnded } = result.current;
      if (hasEnded) return 'over';
      return isLive ? 'open' : startingSoon ? 'soon' : 'closed';
    };
    expect([stateAfter(0), stateAfter(5 * MINUTE)]).toEqual([soon, later]);
    unmount();
  },
);
