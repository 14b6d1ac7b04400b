import { render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { BadgedName } from '../BadgedName';

const value = { Theme: buildTheme('light') };
const mira = { _id: 'm', firstName: 'Mira', lastName: 'Tal' };
const show = (props: Parameters<typeof BadgedName>[0]) =>
  render(
    <ThemeContext value={value}>
      <BadgedName {...props} />
    </ThemeContext>,
  );

test.each([
  [{ limitLines: 1 }, 'Mira T.'],
  [{ limitLines: 1, user: { _id: 'lee', lastName: 'Lee' } }, 'Lee'],
  [{ limitLines: 1, user: { _id: 'r', firstName: '', handle: 'reader3' } }, 'reader3'],
  [{ limitLines: 2 }, 'Mira Tal'],
  [{ inlined: true }, 'Mira Tal'],
  [{ inlined: true, user: { _id: 'r', firstName: '', handle: 'reader3' } }, 'reader3'],
])('renders the name with %p as %p', (props, name) => {
  show({ user: mira, ...props });
  expect(screen.getByText(name)).toBeTruthy();
});

test.each([
  [{}, 1, 0],
  [{ status: 'INFLUENCER', verified: false }, 1, 1],
  [{ status: 'PUBLISHER' }, 0, 0],
  [{ status: 'VIP', hidden: true, verified: true }, 0, 1],
])('renders a user with %p (links to the profile: %i, badges: %i)', (traits, profiles, badges) => {
  show({ user: { ...mira, ...traits }, enableDefaultOnPress: true });
  expect(screen.queryAllByRole('link')).toHaveLength(profiles);
  expect(screen.UNSAFE_queryAllByType(Image)).toHaveLength(badges);
});
