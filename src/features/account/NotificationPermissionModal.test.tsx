import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { Constants } from '@/core/Constants';
import type { ScreenProps } from '@/nav/params';
import { CacheManager } from '@/session/cache/CacheManager';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { NotificationPermissionModal } from './NotificationPermissionModal';
import { permissionFlows } from './permissionFlows';

const mockClosed = jest.fn();
jest.mock('@/ui/kit/withModalBehavior', () => ({ withModalBehavior: <T,>(screen: T) => screen }));
jest.mock('@/nav/closeSelf', () => ({ closeSelf: () => mockClosed() }));

const { NOTE_PERMISSION_ON_REC_DISMISSED } = Constants;
let answer: (granted: boolean) => void;

beforeEach(() => {
  mockClosed.mockReset();
  CacheManager.removeItem(NOTE_PERMISSION_ON_REC_DISMISSED);
  jest.spyOn(Alert, 'alert').mockReset();
  jest
    .spyOn(permissionFlows, 'initiateRequestPermissionFlow')
    .mockImplementation((_, callback) => void (answer = callback!));
  const props = { navigation: {}, route: {} } as unknown as ScreenProps<'NotificationPermissionModal'>;
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <NotificationPermissionModal {...props} />
    </ThemeContext>,
  );
  fireEvent.press(screen.getByText('Turn on notifications'));
});

const isDismissed = () => CacheManager.getItemWithPromise(NOTE_PERMISSION_ON_REC_DISMISSED);

test('never asks again after the user has agreed', async () => {
  act(() => answer(true));
  expect(mockClosed).toHaveBeenCalledTimes(1);
  expect(await isDismissed()).toBe(true);
});

test('offers once to open the settings if the user refuses, and closes on "Maybe Later"', async () => {
  act(() => answer(false));
  expect(mockClosed).not.toHaveBeenCalled();
  const [, , buttons] = jest.mocked(Alert.alert).mock.calls[0]!;
  expect(Alert.alert).toHaveBeenCalledTimes(1);
  act(() => buttons!.find(({ text }) => text === 'Maybe Later')!.onPress!());
  expect(mockClosed).toHaveBeenCalledTimes(1);
  expect(await isDismissed()).toBe(true);
});

test('ignores an answer that arrives after it has closed', () => {
  screen.unmount();
  act(() => answer(false));
  expect(Alert.alert).not.toHaveBeenCalled();
});
