import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { dialogs } from '@/platform/dialogs';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { AddButton } from './AddButton';
import { ListBookmarkButton } from './ListBookmarkButton';

const REFUSED = { error: { code: 1000, message: 'Not now.' } };
const club = { _id: 'c1', name: 'Night readers' };
const list = { _id: 'l1', title: 'Rainy days', owner: 'ben', followers: [{ _id: 'cleo' }] };

const show = (element: ReactElement) =>
  render(
    <StoreProvider>
      <ThemeProvider>{element}</ThemeProvider>
    </StoreProvider>,
  );

const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});

beforeEach(() => {
  alert.mockClear();
  session.begin('token');
  session.setUser({ _id: 'ann', clubs: [] });
  accountState.setCurrentUser = (fields) => session.setUser({ ...session.user, ...fields });
});

test.each([
  ['a double tap joins once', [{ club }], 'Leave Night readers', 0],
  ['who is refused is no member', [REFUSED], 'Join Night readers', 1],
])('%s', async (_, replies, then, alerts) => {
  const asked = fakeServer(...replies);
  show(<AddButton club={club} />);
  const clock = jest.spyOn(performance, 'now').mockReturnValue(1000);
  for (const later of [0, 150]) {
    clock.mockReturnValue(1000 + later);
    fireEvent.press(screen.getByRole('button'));
    await act(settled);
  }
  clock.mockRestore();
  expect(asked.map(({ path }) => path)).toEqual(['/api/clubs/join/c1']);
  expect(screen.getByRole('button', { name: then })).toBeTruthy();
  expect(alert).toHaveBeenCalledTimes(alerts);
});

test('a list counts as saved as long as the service agrees, with each of its buttons', async () => {
  fakeServer({ list }, REFUSED);
  const update = jest.fn();
  show(
    <>
      <ListBookmarkButton list={list} onBookmarkUpdate={update} />
      <ListBookmarkButton list={{ ...list }} />
    </>,
  );
  const button = (at = 1) => screen.getAllByRole('button', { name: 'Save list' })[at]!;
  for (const _ of ['save', 'refused unsave']) {
    fireEvent.press(button(0));
    await act(settled);
    expect(button().props['aria-pressed'] ?? button().props.accessibilityState?.selected).toBeTruthy();
  }
  expect(update.mock.calls).toEqual([[{ followers: [{ _id: 'cleo' }, session.user] }]]);
  expect(alert).toHaveBeenCalledTimes(1);
});
