import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Alert, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { pendingWrites } from '@/session/pendingWrites';
import { session } from '@/session/session';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { EmailSignup } from './EmailSignup';
import type { Outcome } from './providers/connectAccount';
import { clearSession } from './session/clearSession';
import { Signin } from './Signin';

let mockOutcome: Outcome;
jest.mock('./providers/connectAccount', () => ({ connectAccount: async () => mockOutcome }));

type Service = () => Promise<unknown>;

/** The server's response to a login or sign-up. */
let mockService: Service;
const mockBodies: unknown[] = [];
const mockIds: unknown[] = [];

jest.mock('@/platform/http', () => ({
  http: {
    async send(url: string, { method, body, headers }: RequestInit) {
      if (method !== 'POST' || !/\/api\/users(\/login)?\/?(\?|$)/.test(url))
        return { status: 200, headers: new Headers(), json: async () => ({}) };
      mockBodies.push(JSON.parse(String(body)));
      mockIds.push((headers as Record<string, string>)['Idempotency-Key']);
      return { status: 200, headers: new Headers(), json: mockService };
    },
  },
}));

jest.mock('@/analytics/events/accounts', () => ({ accountEvents: { registered() {}, loggedIn() {} } }));

const fails = (code: number, message?: string) => async () => ({ error: { code, message } });
const stopped = async () => Promise.reject(new TypeError('Failed to fetch'));
const html = async () => JSON.parse('<html>');
const mary = { _id: 'mary', firstName: 'Mary' };

const Stack = createStackNavigator();
const value = { Theme: buildTheme('light') };
const SetUp = () => <Text>Set-up</Text>;

async function open(name: string, component: unknown, params?: object) {
  render(
    <ThemeContext value={value}>
      <NavigationContainer>
        <Stack.Navigator initialRouteName={name}>
          <Stack.Screen name="Welcome" component={SetUp} />
          <Stack.Screen name={name} component={component as ComponentType<object>} initialParams={params} />
          {name === 'Signin' ? null : <Stack.Screen name="Signin" component={Signin as ComponentType<object>} />}
          <Stack.Screen name="DemographicInfo" component={SetUp} />
        </Stack.Navigator>
      </NavigationContainer>
    </ThemeContext>,
  );
  await act(async () => {});
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const next = () => screen.queryByRole('button', { name: 'Next' });

/** Presses "Next" twice. The clock is frozen, so that it counts as a double tap even on a slow machine. */
async function tapNextTwice() {
  const button = next()!;
  await act(async () => {
    const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now());
    fireEvent.press(button);
    fireEvent.press(button);
    clock.mockRestore();
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
  });
}

/** Returns the title and message of the only alert. */
const alerted = () => {
  const { calls } = jest.mocked(Alert.alert).mock;
  expect(calls).toHaveLength(1);
  return calls[0]!.slice(0, 2).filter(Boolean).join(': ');
};

beforeEach(() => {
  clearSession();
  mockBodies.length = mockIds.length = 0;
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(Alert, 'alert').mockReset();
});

const WRONG = 'Invalid email or password. Please try again.';
const NO_LOGIN = 'There was a problem logging in. Please try again.';

test.each<[string, Service, string | RegExp]>([
  ['a wrong password', fails(1000), WRONG],
  ['a deleted account', fails(1029), /^Your account has been deleted\. Please contact .* for further details\.$/],
  ['too many attempts', fails(1429, 'Please wait 31 seconds.'), 'Please wait 31 seconds.'],
  ['an unreachable server', stopped, NO_LOGIN],
  ['an invalid response', html, NO_LOGIN],
  ['a response without a token', async () => ({ user: mary }), NO_LOGIN],
])('explains a failed login once and lets the user retry: %s', async (_, service, words) => {
  mockService = service;
  await open('Signin', Signin, { email: 'mary@example.com' });
  expect(next()).toHaveAccessibleName('Next. No password entered');
  type('Password', 'secret12');
  await tapNextTwice();
  expect(mockBodies).toEqual([{ email: 'mary@example.com', password: 'secret12' }]);
  expect(alerted()).toEqual(expect.stringMatching(words));
  expect(next()).toBeEnabled();
});

test('continues once after a successful login', async () => {
  const leadOn = jest.fn();
  const subscription = EventEmitterManager.addListener(null, Constants.EVENTS.WELCOME_COMPLETE, leadOn);
  mockService = async () => ({ user: mary, authToken: 'token' });
  await open('Signin', Signin);
  type('Email', 'mary@example.com');
  type('Password', 'secret12');
  await tapNextTwice();
  subscription.remove();
  expect([session.userId, session.token]).toEqual(['mary', 'token']);
  expect(leadOn).toHaveBeenCalledTimes(1);
  expect(next()).toBeNull();
});

async function signUp() {
  await open('EmailSignup', EmailSignup);
  type('Full name', 'Mary Ann Lee');
  type('Email', 'mary@example.com');
  expect(next()).toHaveAccessibleName('Next. No password entered');
  type('Password', 'secret12');
  await tapNextTwice();
}

const PROBLEM = 'There was a problem creating your account. \n Please try again.';

test.each<[string, Service, string]>([
  [
    'a registered email address',
    fails(1011),
    'Oops, Account Already Exists: This email is already taken. Please try a new email.',
  ],
  ['an account with Facebook', fails(1010, 'Use Facebook.'), "You've registered with Facebook: Use Facebook."],
  ['an account with Google', fails(1032, 'Use Google.'), "You've registered with Google: Use Google."],
  ['an account with Apple', fails(1033, 'Use Apple.'), "You've registered with Apple: Use Apple."],
  ['a name with profanity', fails(1026), 'Name or email contains profanity'],
  ['an unreachable server', stopped, PROBLEM],
  ['an invalid response', html, PROBLEM],
  ['a response without a user', async () => ({ ok: true }), PROBLEM],
  ['a response without a token', async () => ({ user: mary }), PROBLEM],
])('explains a failed sign-up once and lets the user retry: %s', async (_, service, words) => {
  mockService = service;
  await signUp();
  expect(mockBodies).toHaveLength(1);
  expect(alerted()).toBe(words);
  expect(next()).toBeEnabled();
});

test('starts the setup after a sign-up', async () => {
  mockService = async () => ({ user: mary, authToken: 'token' });
  await signUp();
  expect(mockBodies).toEqual([
    {
      user: expect.objectContaining({
        firstName: 'Mary',
        lastName: 'Ann Lee',
        email: 'mary@example.com',
        password: 'secret12',
        userCreatedVia: 'email',
        emailOptIn: true,
      }),
      createHandle: true,
    },
  ]);
  expect(screen.getByText('Set-up')).toBeVisible();
});

test('reuses the idempotency key if the response to a sign-up was lost', async () => {
  const keep = jest.spyOn(pendingWrites, 'add');
  mockService = stopped;
  await signUp();
  mockService = async () => ({ user: mary, authToken: 'token' });
  await act(async () => void (await new Promise((later) => setTimeout(later, 250)))); // long enough not to count as a double tap
  await tapNextTwice();
  expect(mockIds).toEqual([expect.any(String), mockIds[0]]);
  expect(screen.getByText('Set-up')).toBeVisible();
  expect(keep).not.toHaveBeenCalled(); // the password must never be stored
});

test('opens the login with the email address filled in if the account exists', async () => {
  mockService = fails(1011);
  await signUp();
  const buttons = jest.mocked(Alert.alert).mock.calls[0]?.[2];
  await act(async () => buttons?.find(({ text }) => text === 'SIGN IN WITH EMAIL')?.onPress?.());
  expect(screen.getByLabelText('Email')).toHaveProp('value', 'mary@example.com');
  expect(screen.queryByLabelText('Full name')).toBeNull();
});

test.each<[string, Outcome, string[]]>([
  ['is canceled', { end: 'cancelled' }, []],
  ['fails', { end: 'failed', error: new Error('Closed.') }, ['Login failed with error: Closed.']],
  ['returns no identity', { end: 'nobody', error: new Error() }, ['Problem creating user. Try again later.']],
  ['returns no user', { end: 'refused', linking: false }, ['Problem creating user. Try again later.']],
  [
    'is rejected',
    { end: 'refused', error: { code: 1010, message: 'Use Facebook.' }, linking: false },
    ['Use Facebook.'],
  ],
])('lets the user retry if the offered login with Google %s', async (_, outcome, words) => {
  mockOutcome = outcome;
  mockService = fails(1032);
  await signUp();
  const { calls } = jest.mocked(Alert.alert).mock;
  await act(async () => calls[0]?.[2]?.find(({ text }) => text === 'LOG IN WITH GOOGLE')?.onPress?.());
  expect(calls.slice(1).map(([, message]) => message)).toEqual(words);
  expect(next()).toBeEnabled();
});
