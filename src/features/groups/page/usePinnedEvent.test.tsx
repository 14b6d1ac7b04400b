import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { isLive, useRerenderAt } from './usePinnedEvent';

afterEach(() => jest.useRealTimers());

test('re-renders when an event starts, and not right away if the event is months away', () => {
  jest.useFakeTimers({ now: Date.parse('2027-01-02T12:00') });
  const event = { _id: 'e', startTime: '2027-01-02T12:05', endTime: '2027-01-02T13:00' };
  let renderCount = 0;
  function Event({ startTime }: { startTime: string }) {
    renderCount += 1;
    useRerenderAt(startTime);
    return <Text>{isLive({ ...event, startTime }) ? 'Live' : 'Later'}</Text>;
  }
  const { rerender } = render(<Event startTime="2027-04-02T12:00" />);
  act(() => jest.advanceTimersByTime(60_000));
  expect(renderCount).toBe(1);
  rerender(<Event startTime={event.startTime} />);
  screen.getByText('Later');
  act(() => jest.advanceTimersByTime(241_000));
  screen.getByText('Live');
});
