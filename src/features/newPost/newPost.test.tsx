import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ActionButton } from './ActionButton';
import { ActionButtonModal } from './ActionButtonModal';
import { startPost } from './startPost';

const value = { Theme: buildTheme('light') };
const show = (props: object) =>
  render(
    <ThemeContext value={value}>
      <ActionButton {...props} />
      <ActionButtonModal />
    </ThemeContext>,
  );
const button = () => screen.getByRole('button', { name: 'New post', includeHiddenElements: true });
const overlay = () => screen.queryByText('Cancel');
const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('opens the overlay with the button, and resets the button when the overlay closes', () => {
  const remote: string[] = [];
  const { HIDE_OVERLAY_BUTTON, SHOW_OVERLAY_BUTTON } = Constants.ROKU;
  for (const event of [HIDE_OVERLAY_BUTTON, SHOW_OVERLAY_BUTTON])
    EventEmitterManager.addListener(null, event, () => remote.push(event));
  show({ origin: 'Explore' });
  fireEvent.press(button());
  wait(200);
  expect(button()).toBeExpanded();
  fireEvent.press(overlay()!);
  wait(200);
  expect(overlay()).toBeNull();
  expect(button()).toBeCollapsed();
  expect(remote).toEqual([HIDE_OVERLAY_BUTTON, SHOW_OVERLAY_BUTTON]);
});

test('keeps an overlay that is reopened while it is closing', () => {
  show({ origin: 'Explore' });
  fireEvent.press(button());
  wait(200);
  fireEvent.press(overlay()!);
  wait(50);
  fireEvent.press(button());
  wait(500);
  expect(overlay()).toBeTruthy();
});

test('starts an ask immediately on the Asks tab', () => {
  const ask = jest.spyOn(startPost, 'ask').mockImplementation(() => {});
  show({ origin: 'Asks Tab' });
  fireEvent.press(button());
  wait(200);
  expect([ask.mock.calls.length, overlay()]).toEqual([1, null]);
  ask.mockRestore();
});
