import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { dialogs } from '@/platform/dialogs';
import { asks } from '@/records/tables';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { AddButton } from './AddButton';

const REFUSED = { error: { code: 1000, message: 'Not now.' } };
const club = { _id: 'c1', name: 'Night readers' };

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
  ['joins a group only once on a double tap', [{ club }], 'Leave Night readers', 0],
  ['does not show users as members if the request is rejected', [REFUSED], 'Join Night readers', 1],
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

test.each([
  ['removes a suggestion from its ask with the last vote', 's1', []],
  ['keeps a suggestion that the server has kept', 's2', ['s2']],
])('%s', async (_, _id, kept) => {
  const item = { title: 'Dune', categories: ['Books'] };
  const suggestion = { _id, itemInfo: item, likes: [{ _id: 'ann' }] };
  const ask = asks.upsert({ _id: `ask of ${_id}`, suggestions: [suggestion] });
  fakeServer({ suggestion: { ...suggestion, likes: [], parentAsk: { ...ask, suggestions: kept } } });
  show(<AddButton ask={ask} suggestion={suggestion} item={item} isUpvote />);
  fireEvent.press(screen.getByRole('button', { name: 'Remove your vote for Dune' }));
  await act(settled);
  expect(ask.suggestions).toHaveLength(kept.length);
});
