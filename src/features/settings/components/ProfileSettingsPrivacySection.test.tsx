import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ProfileSettingsPrivacySection } from './ProfileSettingsPrivacySection';

const theme = { Theme: buildTheme('light') };
const flip = (isPrivate: boolean) => fireEvent(screen.getByRole('switch'), 'valueChange', isPrivate);
const isOn = () => screen.getByRole('switch').props.value as boolean;

beforeEach(() => {
  jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  session.setUser({ _id: 'u1', isPrivate: false });
  render(
    <ThemeContext value={theme}>
      <ProfileSettingsPrivacySection />
    </ThemeContext>,
  );
});

test('sends quick changes one after another and keeps the last one', async () => {
  let answerFirst!: (reply: object) => void;
  const asked = fakeServer(new Promise<object>((resolve) => (answerFirst = resolve)), { success: true });
  flip(true);
  flip(false);
  await act(settled);
  expect([asked.map(({ path }) => path), isOn()]).toEqual([['/api/users/mark/private'], false]);
  await act(async () => {
    answerFirst({ success: true });
    await settled();
    await settled();
  });
  expect(asked.map(({ path }) => path)).toEqual(['/api/users/mark/private', '/api/users/unmark/private']);
  expect([isOn(), session.user.isPrivate]).toEqual([false, false]);
});

test('reverts the switch and shows an alert if the change is rejected', async () => {
  fakeServer({ error: { code: 'NO', message: 'Not today.' } });
  flip(true);
  expect(isOn()).toBe(true);
  await act(settled);
  expect([isOn(), session.user.isPrivate]).toEqual([false, false]);
  expect(dialogs.alert).toHaveBeenCalledWith('Oops', 'Not today.', expect.anything());
});
