import { act, cleanup, render, screen } from '@testing-library/react';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { processState } from '@/session/processState';
import { buildTheme } from '../theme/buildTheme';
import { ThemeContext } from '../theme/useTheme';
import { InboxBell } from './InboxBell';

afterEach(cleanup);

test('tells screen readers how many messages are unread', () => {
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <InboxBell color="gray" />
    </ThemeContext>,
  );
  const description = () =>
    document.getElementById(screen.getByRole('button', { name: 'Inbox' }).getAttribute('aria-describedby')!);
  expect(description()).toBeNull();
  act(() => {
    processState.badgeNumber = 3;
    EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, 3);
  });
  expect(description()?.getAttribute('aria-label')).toBe('3 unread');
});
