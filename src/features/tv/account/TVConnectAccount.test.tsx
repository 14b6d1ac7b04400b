import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TVAuthService } from '@/api/TVAuthService';
import { UserService } from '@/api/UserService';
import { setUpFlow } from '@/features/onboarding/setUpFlow';
import { dialogs } from '@/platform/dialogs';
import { processState } from '@/session/processState';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { TVConnectAccount } from './TVConnectAccount';

const next = jest.spyOn(setUpFlow, 'navigateToPostSelectionScreen').mockReturnValue(undefined);
const complete = jest.spyOn(setUpFlow, 'onboardingFlowComplete');
const update = jest.spyOn(UserService, 'updateUser').mockReturnValue(undefined);
const alert = jest.spyOn(dialogs, 'alert').mockReturnValue(undefined);
const activate = jest.spyOn(TVAuthService, 'activateTV');

beforeEach(() => {
  jest.clearAllMocks();
  complete.mockImplementation((_categories, done) => done?.(null, { _id: 'ann' }));
  processState.connectedTV = { code: '1234', deviceName: 'Den' };
});

const dispatch = jest.fn();
const navigation = { dispatch, getState: () => ({ key: 's', routes: [{ key: 'k' }] }) };
const props = { navigation, route: { key: 'k' } } as unknown as Parameters<typeof TVConnectAccount>[0];

const pressDone = () => {
  render(<TVConnectAccount {...props} />, { wrapper: ThemeProvider });
  for (let presses = 0; presses < 2; presses++) fireEvent.press(screen.getByText('Done'));
};

test('links the television, stores that the user has one, continues the setup, and closes', async () => {
  activate.mockImplementation((_code, answer) => answer({ deviceName: 'Den' }));
  pressDone();
  expect(activate).toHaveBeenCalledTimes(1);
  expect(update).toHaveBeenCalledWith({ tvConnected: true });
  expect(next).toHaveBeenCalledTimes(1);
  await act(async () => {});
  expect(dispatch).toHaveBeenCalledWith(expect.objectContaining({ type: 'POP', source: 'k' }));
});

test('shows why a television was rejected, and continues the setup', () => {
  activate.mockImplementation((_code, answer) => answer({ error: { message: 'Too late.' }, deviceName: undefined }));
  pressDone();
  expect(alert).toHaveBeenCalledWith('Oops!', 'Too late.', expect.anything(), expect.anything());
  expect([next.mock.calls.length, update.mock.calls.length]).toEqual([0, 0]);
  act(() => alert.mock.calls[0]![2]![0]!.onPress?.());
  expect(next).toHaveBeenCalledTimes(1);
});

test('continues without a television, and retries a failed step', () => {
  processState.connectedTV = null;
  complete.mockImplementationOnce((_categories, done) => done?.({ message: 'offline' }));
  pressDone();
  expect(screen.getByText('Searching for your TV...')).toBeTruthy();
  expect([activate.mock.calls.length, complete.mock.calls.length, next.mock.calls.length]).toEqual([0, 2, 1]);
});
