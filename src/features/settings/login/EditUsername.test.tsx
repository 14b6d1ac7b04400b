import { fireEvent, render, screen } from '@testing-library/react-native';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { EditUsername } from './EditUsername';

test('checks again whether a username is available if the connection was lost', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann', handle: 'ann' });
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <EditUsername {...({ route: {}, navigation: {} } as Parameters<typeof EditUsername>[0])} />
    </ThemeContext>,
  );
  fakeServer(Promise.reject(new Error('Network request failed')), { available: true });
  fireEvent.changeText(screen.getByLabelText('Username'), '@annwrites');
  await screen.findByText('This username is not available.');
  await screen.findByText('This username is available. Touch to edit.', {}, { timeout: 3000 });
  expect(screen.getByRole('button', { name: 'Save Name' })).toBeEnabled();
});
