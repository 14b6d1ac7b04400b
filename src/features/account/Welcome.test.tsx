import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ScreenProps } from '@/nav/params';
import type { Person } from '@/platform/idToken';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { Welcome } from './Welcome';

/** Functions that complete a sign-in, by provider. Pass null to cancel the sign-in. */
const mockEnd: Record<string, (person: Person | null) => void> = {};

jest.mock('@/platform/identity', () => ({
  identity: {
    signIn: (provider: string) => new Promise((resolve) => (mockEnd[provider] = resolve)),
    signOut: async () => {},
    isSupported: () => true,
    prepare() {},
  },
  NoPersonError: class extends Error {},
}));

const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const leave = (provider: string) => act(async () => mockEnd[provider]!(null));
const blocked = () =>
  ['Sign in with Google', 'Continue with Facebook', 'Continue with Email', 'Sign in with Apple'].filter(
    (name) => screen.queryByRole('button', { name, disabled: true }) !== null,
  );

test('disables the other buttons until a Google or Facebook sign-in ends, even if another one ends first', async () => {
  const navigation = { isFocused: () => true, addListener: () => () => {} };
  const props = { navigation, route: {} } as unknown as ScreenProps<'Welcome'>;
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <NavigationContext value={props.navigation as never}>
        <Welcome {...props} />
      </NavigationContext>
    </ThemeContext>,
  );
  await press('Sign in with Apple');
  expect(blocked()).toEqual([]);
  await press('Sign in with Google');
  const others = ['Continue with Facebook', 'Continue with Email'];
  expect(blocked()).toEqual(others);
  await leave('apple');
  expect(blocked()).toEqual([...others, 'Sign in with Apple']);
  await leave('google');
  expect(blocked()).toEqual([]);
});
