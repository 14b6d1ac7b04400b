import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { NotificationEvent } from '@/core/models/NotificationEvent';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ZephrinNotification } from './ZephrinNotification';

test('ignores presses while it slides in over the header', () => {
  jest.useFakeTimers();
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <ZephrinNotification />
    </ThemeContext>,
  );
  const onPress = jest.fn();
  const event = new NotificationEvent({ level: 0, title: 'Ben replied', onPress });
  act(() => EventEmitterManager.emit(null, Constants.NOTIFICATION_EVENT, event));
  fireEvent.press(screen.getByText('Ben replied'));
  expect(onPress).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(600));
  fireEvent.press(screen.getByText('Ben replied'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
