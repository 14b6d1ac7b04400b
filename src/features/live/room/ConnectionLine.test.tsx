import { act, render, screen } from '@testing-library/react-native';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { RootStore } from '@/features/stores/RootStore';
import { StoreContext } from '@/features/stores/StoreContext';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ConnectionLine } from './ConnectionLine';

const check = jest.spyOn(permissions, 'check');
const comeBack = () => act(async () => void EventEmitterManager.emit(null, APP_EVENTS.RESUME));

/** Shows the line to a user who couldn't join with sound. */
async function show(status: PermissionStatus) {
  check.mockResolvedValue(status);
  const joinVoice = jest.fn();
  const stores = { liveEventStore: { call: { isSettled: true, callState: 'Waiting', joinVoice } } };
  render(
    <StoreContext.Provider value={stores as unknown as RootStore}>
      <ConnectionLine />
    </StoreContext.Provider>,
    { wrapper: ThemeProvider },
  );
  await act(async () => {});
  return joinVoice;
}

test('joins with sound once the user returns and has allowed the microphone', async () => {
  const joinVoice = await show('denied');
  expect(screen.getByText('No sound: Korvanta isn’t allowed to use the microphone.')).toBeTruthy();
  await comeBack();
  expect(joinVoice).not.toHaveBeenCalled();
  check.mockResolvedValue('granted');
  await comeBack();
  expect(joinVoice).toHaveBeenCalledTimes(1);
});

test("doesn't ask again for a microphone that is allowed, but in use by another app", async () => {
  const joinVoice = await show('granted');
  await comeBack();
  expect(joinVoice).not.toHaveBeenCalled();
});
