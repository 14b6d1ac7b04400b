import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { EditUsernameModal } from './EditUsernameModal';

const value = { Theme: buildTheme('light') };

test('changes the username only after "Yes"', () => {
  const confirmAction = jest.fn();
  const ask = () =>
    act(() => EventEmitterManager.emit(null, EVENTS.SHOW_EDIT_USERNAME_MODAL, { handleIsValid: true, confirmAction }));
  render(
    <ThemeContext value={value}>
      <EditUsernameModal />
    </ThemeContext>,
  );
  ask();
  fireEvent.press(screen.getByText('Cancel'));
  expect([screen.queryByText('Yes'), confirmAction.mock.calls.length]).toEqual([null, 0]);
  ask();
  fireEvent.press(screen.getByText('Yes'));
  expect([screen.queryByText('Yes'), confirmAction.mock.calls.length]).toEqual([null, 1]);
});
