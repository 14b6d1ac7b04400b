import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { session } from '@/session/session';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { AuthManager } from '../AuthManager';
import { clearSession } from '../session/clearSession';
import { GoogleLoginButton } from './GoogleLoginButton';

const person = { id: 'g1', idToken: 'proof', name: 'Ann Lee', email: 'ann@example.com' };
let mockProvider: () => Promise<object | null>;
let mockReply: object;

jest.mock('@/platform/identity', () => ({
  identity: { signIn: () => mockProvider(), signOut: async () => {}, isSupported: () => true },
  NoPersonError: class extends Error {},
  BlockedWindowError: class extends Error {},
}));
jest.mock('@/platform/http', () => ({
  http: {
    send: async (url: string, { method }: RequestInit) => ({
      status: 200,
      headers: new Headers(),
      json: async () => (method !== 'GET' && /\/api\/users(\/\w{3,})?\/?\?/.test(url) ? mockReply : {}),
    }),
  },
}));

const heard: string[] = [];
const hear = (name: string) => () => void heard.push(name);

async function press() {
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <GoogleLoginButton
        onPress={hear('press')}
        onSuccess={hear('success')}
        onCancel={hear('cancel')}
        onError={hear('error')}
      />
    </ThemeContext>,
  );
  await act(async () => {
    fireEvent.press(screen.getByRole('button'));
    fireEvent.press(screen.getByRole('button'));
    for (let turn = 0; turn < 40; turn++) await new Promise(setImmediate);
  });
}

const alerts = () => jest.mocked(Alert.alert).mock.calls.map(([title, message]) => [title, message]);

beforeEach(() => {
  clearSession();
  heard.length = 0;
  mockProvider = async () => person;
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(Alert, 'alert').mockReset();
});

const PROBLEM = 'Problem creating user. Try again later.';
const refused = (code: number) => ({ error: { code, message: 'Use the other way.' } });

test.each<[string, object, string, string]>([
  ['registered with Facebook', refused(1010), "You've registered with Facebook", 'Use the other way.'],
  ['registered with an email address', refused(1011), "You've registered with email.", 'Use the other way.'],
  ['registered with the same provider', refused(1032), '', PROBLEM],
  [
    'deleted',
    refused(1029),
    'Your account has been deleted.',
    'Please contact support@korvanta.example for further details.',
  ],
  ['missing from the response', {}, '', PROBLEM],
])('explains the problem with an account that is %s, and re-enables the button', async (_, reply, title, message) => {
  mockReply = reply;
  await press();
  expect(alerts()).toEqual([[title, message]]);
  expect(heard).toEqual(['press', 'error']);
  expect(session.signedIn).toBe(false);
  expect(screen.getByRole('button', { name: 'Sign in with Google' })).toBeEnabled();
});

test("explains a provider's error, but not a cancellation", async () => {
  mockProvider = async () => Promise.reject(new Error('It is closed.'));
  await press();
  expect(alerts()).toEqual([['', 'Login failed with error: It is closed.']]);
  screen.unmount();
  mockProvider = async () => null;
  await press();
  expect(alerts()).toHaveLength(1);
  expect(heard).toEqual(['press', 'error', 'press', 'cancel']);
});

test("explains that the provider didn't return an identity", async () => {
  const { NoPersonError } = jest.requireMock<typeof import('@/platform/identity')>('@/platform/identity');
  mockProvider = async () => Promise.reject(new NoPersonError('No token'));
  await press();
  expect(alerts()).toEqual([['Error fetching data.', 'Try again later or report issue.']]);
  expect(heard).toEqual(['press', 'error']);
});

test("doesn't link the account if the user has signed in another way in the meantime", async () => {
  mockProvider = async () => {
    await AuthManager.handleLogin({ _id: 'ann' }, 'token');
    return person;
  };
  await press();
  expect([heard, session.userId, AuthManager.googleConnected()]).toEqual([['press', 'error'], 'ann', false]);
  expect(alerts()).toEqual([]);
});

test('links the account to the signed-in user, or explains why it is rejected', async () => {
  await AuthManager.handleLogin({ _id: 'ann' }, 'token');
  mockReply = refused(1000);
  await press();
  expect(alerts()).toEqual([['', 'Use the other way.']]);
  screen.unmount();
  heard.length = 0;
  mockReply = { user: { _id: 'ann' } };
  await press();
  expect([heard, session.userId, AuthManager.googleConnected()]).toEqual([['press', 'success'], 'ann', true]);
  expect(screen.getByRole('button', { name: 'Sign in with Google' })).toBeEnabled();
});
