import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { permissionFlows } from '@/features/account/permissionFlows';
import { links } from '@/platform/links';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { push } from '@/platform/push';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { AskNotificationModal } from './AskNotificationModal';

const openSettings = jest.spyOn(links, 'openSettings').mockResolvedValue();
const check = jest.spyOn(permissions, 'check');

/** Presses the button and returns whether the modal has closed. */
async function turnOn(status: PermissionStatus) {
  check.mockResolvedValue(status);
  const dispatch = jest.fn();
  const navigation = { dispatch, getState: () => ({ key: 'stack', routes: [{ key: 'modal' }] }) };
  const props = { navigation, route: { key: 'modal' } } as unknown as ComponentProps<typeof AskNotificationModal>;
  render(<AskNotificationModal {...props} />, { wrapper: ThemeProvider });
  await act(async () => void fireEvent.press(screen.getByText('Turn On Notifications')));
  return dispatch.mock.calls.length > 0;
}

test('asks for permission if the system has never asked, because its settings may not list notifications yet', async () => {
  let register: (result: { token: string }) => void = () => {};
  jest.spyOn(push, 'setHandlers').mockImplementation((onRegister) => void (register = onRegister));
  permissionFlows.listen();
  jest.spyOn(push, 'requestPermissions').mockImplementation(async () => {
    check.mockResolvedValue('granted');
    register({ token: 'token' });
  });
  expect(await turnOn('denied')).toBe(true);
  expect(openSettings).not.toHaveBeenCalled();
});

test('opens the settings if only they can allow notifications', async () => {
  expect(await turnOn('blocked')).toBe(false);
  expect(openSettings).toHaveBeenCalledTimes(1);
});
