import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ArcadeIcon } from './ArcadeIcon';

test('is highlighted again on the next day if the app stays open', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-04T20:00') });
  render(<ArcadeIcon theme="dark" />, { wrapper: ThemeProvider });
  const isHighlighted = () => screen.UNSAFE_getByType(Image).props.source === ZephrinImages.ArcadeIconDarkFocused;
  const seen = [isHighlighted()];
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Arcade' })));
  seen.push(isHighlighted());
  jest.setSystemTime(new Date('2026-03-05T08:00')); // The device slept, so no timer has fired.
  act(() => EventEmitterManager.emit(null, APP_EVENTS.RESUME));
  expect([...seen, isHighlighted()]).toEqual([true, false, true]);
  jest.useRealTimers();
});
