import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import { listSharing } from '@/features/sharing/listSharing';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ShareListModal } from './ShareListModal';

const emit = <Event extends EventName>(event: Event, ...args: EventArgs<Event>) =>
  act(() => EventEmitterManager.emit(null, event, ...args));
const list = { _id: 'l1', title: 'Mine' };
const value = { Theme: buildTheme('light') };
const isShown = () => screen.queryByText('Your new list is live!') !== null;

test('offers to share a new list, until the user presses a tab or "Maybe later"', () => {
  const share = jest.spyOn(listSharing, 'shareListRichActionSheet').mockResolvedValue();
  const show = () => emit(Constants.EVENTS.SHOW_SHARE_LIST_MODAL, { list, origin: 'Today' });
  render(
    <ThemeContext value={value}>
      <ShareListModal />
    </ThemeContext>,
  );
  show();
  emit(Constants.NAV.TAB_ON_PRESS, 'My Stuff');
  expect(isShown()).toBe(false);
  show();
  fireEvent.press(screen.getByText('Maybe later'));
  expect(isShown()).toBe(false);
  expect(share).not.toHaveBeenCalled();
  show();
  fireEvent.press(screen.getByText('Share my list'));
  expect(isShown()).toBe(false);
  expect(share).toHaveBeenCalledWith({ list, origin: 'Today', fromSpark: undefined });
});
