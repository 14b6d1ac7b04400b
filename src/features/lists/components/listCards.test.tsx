import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { List } from '@/core/types';
import { StoreProvider } from '@/features/stores/StoreProvider';
import * as navigation from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { BaseListCard } from './BaseListCard';
import { CompressedListView } from './CompressedListView';
import { CuratedListCard } from './CuratedListCard';
import { ListCard } from './ListCard';

const REFUSED = { error: { code: 1000, message: 'Not now.' } };
const ben = { _id: 'ben', firstName: 'Ben', lastName: 'Hart' };
const film = { _id: 'i1', thirdPartyId: 1, title: 'Heat', categories: ['Movies'] };
const list: List = { _id: 'l1', title: 'Rainy days', categories: ['Movies'], owner: ben, items: [film] };

const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});

async function show(element: ReactElement) {
  render(
    <StoreProvider>
      <ThemeProvider>{element}</ThemeProvider>
    </StoreProvider>,
  );
  await act(settled);
}

beforeEach(() => {
  jest.clearAllMocks();
  resetRecords();
  session.begin('token');
  session.setUser({ _id: 'ann', firstName: 'Ann' });
});

/** Returns whether each button with this name is pressed. */
const states = (name: string) =>
  screen
    .getAllByRole('button', { name })
    .map(({ props }) => !!(props['aria-pressed'] ?? props.accessibilityState?.selected));

test.each([
  ['Like', { list: { ...list, likes: ['ann'] } }, 0],
  ['Save list', { list: { ...list, followers: ['ann'] } }, 1],
])('updates all cards of the list immediately after "%s", and rolls back on failure', async (name, reply, alerts) => {
  fakeServer(reply, REFUSED);
  await show(
    <>
      <ListCard list={list} />
      <ListCard list={{ ...list, curated: true, curator: { _id: 'cleo', firstName: 'Cleo' } }} />
    </>,
  );
  fireEvent.press(screen.getAllByRole('button', { name })[0]!);
  expect(states(name)).toEqual([true, true]);
  await act(settled);
  await act(() => new Promise((done) => setTimeout(done, 600))); // longer than the press guard's interval
  fireEvent.press(screen.getAllByRole('button', { name })[1]!);
  expect(states(name)).toEqual([false, false]);
  await act(settled);
  expect([states(name), alert.mock.calls.length]).toEqual([[true, true], alerts]);
});

test.each<[string, Partial<List>, string[]]>([
  ['another user’s list', {}, ['More', 'List: Rainy days, 1 item', 'Save list', 'Like', '0 comments', 'See 1 item']],
  [
    'the user’s own list',
    { owner: 'ann', itemsCount: 7 },
    ['List: Rainy days, 7 items', 'Like', '0 comments', 'See 7 items'],
  ],
  [
    'a malformed list',
    { title: 5, items: [null, 'x'], owner: 3, categories: 'Books', likes: null, followers: {} } as unknown as List,
    ['List: Untitled list, 0 items', 'Save list', 'Like', '0 comments', 'See 0 items'],
  ],
])('shows the right actions for %s', async (_, fields, expected) => {
  await show(<ListCard list={{ ...list, ...fields }} hideAddComment />);
  const names = screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel ?? props['aria-label']);
  expect(names.filter((name) => name && !name.endsWith('profile'))).toEqual(expected.slice(0, -1));
  expect(screen.getByText(expected.at(-1)!)).toBeTruthy();
});

test('opens the list when a card is pressed, or passes it to `onPress`', async () => {
  const onPress = jest.fn();
  await show(
    <>
      <BaseListCard list={list} origin="Explore" />
      <CuratedListCard curatedList={{ list }} origin="Explore" />
      <CompressedListView list={list} showAuthor onPress={onPress} />
    </>,
  );
  for (const card of screen.getAllByRole('button', { name: /^List: / })) fireEvent.press(card);
  expect(push.mock.calls).toEqual([
    ['ListDetail', expect.objectContaining({ list: expect.objectContaining(list), itemsPopulated: false })],
    ['ListDetail', { listId: 'l1', origin: 'Explore' }],
  ]);
  expect(onPress).toHaveBeenCalledWith(expect.objectContaining(list));
});
