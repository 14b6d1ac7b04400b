import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { APP_EVENTS } from './constants/appEvents';
import { EventEmitterManager } from './EventEmitterManager';
import { useRerenderAt } from './useRerenderAt';

afterEach(() => jest.useRealTimers());

test('re-renders when an event starts or ends, even if the device was asleep, but not right away if that is months away', () => {
  jest.useFakeTimers({ now: Date.parse('2027-01-02T12:00') });
  const event = { startTime: '2027-01-02T12:05', endTime: '2027-01-02T13:00' };
  let renderCount = 0;
  function Event({ startTime }: { startTime: string }) {
    renderCount += 1;
    useRerenderAt(startTime, event.endTime);
    const now = Date.now();
    return <Text>{now < Date.parse(startTime) ? 'Later' : now < Date.parse(event.endTime) ? 'Live' : 'Over'}</Text>;
  }
  const { rerender } = render(<Event startTime="2027-04-02T12:00" />);
  act(() => jest.advanceTimersByTime(60_000));
  expect(renderCount).toBe(1);
  rerender(<Event startTime={event.startTime} />);
  screen.getByText('Later');
  act(() => jest.advanceTimersByTime(241_000));
  screen.getByText('Live');
  jest.setSystemTime(Date.parse('2027-01-02T14:00'));
  act(() => EventEmitterManager.emit(null, APP_EVENTS.RESUME));
  screen.getByText('Over');
});
