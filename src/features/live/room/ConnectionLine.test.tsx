import { act, render, screen } from '@testing-library/react-native';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { RootStore } from '@/features/stores/RootStore';
import { StoreContext } from '@/features/stores/StoreContext';
import { permissions } from '@/platform/permissions';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ConnectionLine } from './ConnectionLine';

test('joins with sound once the user returns and has allowed the microphone', async () => {
  const check = jest.spyOn(permissions, 'check').mockResolvedValue('denied');
  const joinVoice = jest.fn();
  const stores = { liveEventStore: { call: { isSettled: true, callState: 'Waiting', joinVoice } } };
  render(
    <StoreContext.Provider value={stores as unknown as RootStore}>
      <ConnectionLine />
    </StoreContext.Provider>,
    { wrapper: ThemeProvider },
  );
  expect(screen.getByText('No sound: Korvanta isn’t allowed to use the microphone.')).toBeTruthy();
  const comeBack = () => act(async () => void EventEmitterManager.emit(null, APP_EVENTS.RESUME));
  await comeBack();
  expect(joinVoice).not.toHaveBeenCalled();
  check.mockResolvedValue('granted');
  await comeBack();
  expect(joinVoice).toHaveBeenCalledTimes(1);
});
