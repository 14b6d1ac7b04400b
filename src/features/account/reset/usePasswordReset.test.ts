import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { forgetSentCode, usePasswordReset } from './usePasswordReset';

let mockReply: object;
const mockPaths: string[] = [];

jest.mock('@/platform/http', () => ({
  http: {
    async send(url: string) {
      mockPaths.push(new URL(url, 'http://host').pathname.split('/')[3]!);
      return { status: 200, headers: new Headers(), json: async () => mockReply };
    },
  },
}));

const form = () => renderHook(() => usePasswordReset(() => {})).result;
type Form = ReturnType<typeof form>;

async function run(step: () => void) {
  await act(async () => {
    step();
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
  });
}

async function askForCode(reset: Form) {
  act(() => reset.current.email.onChangeText('mary@example.com'));
  await run(() => reset.current.submit());
}

beforeEach(() => {
  mockPaths.length = 0;
  forgetSentCode();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(Alert, 'alert').mockReset();
});

test.each([
  ['an unknown email address', { error: { code: 1000, message: 'Nobody.' } }, 'Nobody.'],
  ['an error without a message', { error: { code: 1000 } }, 'Please try again later.'],
  ['a response without a user', {}, 'Please try again later.'],
])('explains %s, and lets the user resubmit the email address', async (_, reply, words) => {
  mockReply = reply;
  const reset = form();
  await askForCode(reset);
  expect(jest.mocked(Alert.alert).mock.calls.map(([title, message]) => [title, message])).toEqual([
    ['Error Resetting Password', words],
  ]);
  expect([reset.current.stage, reset.current.canSubmit]).toEqual(['send', true]);
});

test('ignores "Send email again" after the code was accepted', async () => {
  mockReply = { user: { _id: 'mary' } };
  const reset = form();
  await askForCode(reset);
  await run(() => reset.current.submit());
  expect(reset.current.code.valid).toBe(true);
  await run(() => reset.current.sendAgain());
  await run(() => reset.current.submit());
  expect(mockPaths).toEqual(['forgotpassword', 'validateauthcode']);
  await act(async () => void (await new Promise((later) => setTimeout(later, 550))));
  expect(reset.current.stage).toBe('create');
});

test('accepts the code even if the phone has closed the app while the user was reading the email', async () => {
  mockReply = { user: { _id: 'mary' } };
  await askForCode(form());
  const restarted = form();
  await run(() => {});
  expect(restarted.current.stage).toBe('reset');
  await run(() => restarted.current.submit());
  expect([mockPaths, restarted.current.code.valid]).toEqual([['forgotpassword', 'validateauthcode'], true]);

  forgetSentCode();
  const reopened = form();
  await run(() => {});
  expect(reopened.current.stage).toBe('send');
});
