import { fireEvent, render, screen } from '@testing-library/react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { otherApps } from '@/platform/otherApps';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { LinkedText } from './LinkedText';

test('offers to copy an email address or phone number if the device has no app for it', async () => {
  jest.useFakeTimers();
  jest.spyOn(otherApps, 'open').mockResolvedValue(false);
  const offers: unknown[] = [];
  EventEmitterManager.addListener(null, EVENTS.SHOW_TOAST, ([toast]) => offers.push(toast.actionText));
  render(
    <LinkedText texting={{ words: 'Text me', number: '+15550100' }} origin="Test">
      Text me or write to vesk@korvanta.example
    </LinkedText>,
    { wrapper: ThemeProvider },
  );
  for (const text of ['Text me', 'vesk@korvanta.example']) {
    fireEvent.press(screen.getByText(text));
    await jest.advanceTimersByTimeAsync(1000);
  }
  expect(offers).toEqual(['Copy the number', 'Copy the address']);
});
