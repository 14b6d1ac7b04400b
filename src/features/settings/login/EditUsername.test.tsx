import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { EditUsername } from './EditUsername';

function open(onComplete?: () => void) {
  session.begin('token');
  session.setUser({ _id: 'ann', handle: 'ann' });
  const navigation = { dispatch() {}, getState: () => ({ key: 's', routes: [{ key: 'k' }] }) };
  const props = { navigation, route: { key: 'k', params: { onComplete } } };
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <EditUsername {...(props as unknown as Parameters<typeof EditUsername>[0])} />
    </ThemeContext>,
  );
}

test('checks again whether a username is available if the connection was lost', async () => {
  open();
  fakeServer(Promise.reject(new Error('Network request failed')), { available: true });
  fireEvent.changeText(screen.getByLabelText('Username'), '@annwrites');
  await screen.findByText('Checking whether it is available…');
  await screen.findByText('This username is available. Touch to edit.', {}, { timeout: 3000 });
  expect(screen.getByRole('button', { name: 'Save Name' })).toBeEnabled();
});

test('reports no error if the username was changed although the response was lost', async () => {
  const onComplete = jest.fn();
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  const confirm = jest.spyOn(overlays, 'open').mockImplementation(() => {});
  open(onComplete);
  fakeServer({ available: true }, { error: { code: 1000 } }, { user: { _id: 'ann', handle: 'annwrites' } });
  fireEvent.changeText(screen.getByLabelText('Username'), '@annwrites');
  await screen.findByText('This username is available. Touch to edit.');
  fireEvent.press(screen.getByRole('button', { name: 'Save Name' }));
  act(() => (confirm.mock.lastCall![1] as { confirmAction(): void }).confirmAction());
  await waitFor(() => expect(onComplete).toHaveBeenCalled());
  expect(alert).not.toHaveBeenCalled();
});
