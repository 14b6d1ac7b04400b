import { render } from '@testing-library/react-native';
import { session } from '@/session/session';
import { ThemeContext } from '@/ui/theme/useTheme';
import { FollowersOnly } from './FollowersOnly';
import { lightTheme } from './tray/lightTheme';

const oona = { _id: 'oona', firstName: 'Oona', isPrivate: true };
const list = { _id: 'l', title: 'Ten' };

test.each([
  ['the user', { ...list, owner: 'ann' }, /^Your account is private/],
  ['a friend', { ...list, owner: oona }, /^Oona’s account is private/],
  ['a public account', { ...list, owner: { _id: 'ben' } }, null],
  ['a private group', { ...list, owner: oona, club: { _id: 'c', isPrivate: true } }, null],
])('shows a note if only followers can open a link to a list from %s', (_name, shared, note) => {
  session.setUser({ _id: 'ann', isPrivate: true });
  const { queryByText, toJSON } = render(
    <ThemeContext value={lightTheme}>
      <FollowersOnly shared={shared} />
    </ThemeContext>,
  );
  if (note) expect(queryByText(note)).toBeTruthy();
  else expect(toJSON()).toBeNull();
});
