import { marketing } from '@/platform/analytics';
import { pushRetentionEvents } from './retention';

test.each([
  [23.4, null],
  [23.7, 'Active on D1'],
  [48.4, 'Active on D1'],
  [49, null],
  [180, 'Active in W2'],
  [348, null],
  [24 * 31, 'Active in M2'],
])('chooses the event for a return %s hours after the sign-up: %s', (hours, expected) => {
  const event = jest.spyOn(marketing, 'event').mockImplementation(() => {});
  event.mockClear();
  pushRetentionEvents({ _id: 'a', createDate: new Date(Date.now() - hours * 3_600_000).toISOString() });
  expect(event.mock.calls[0]?.[0] ?? null).toBe(expected);
});
