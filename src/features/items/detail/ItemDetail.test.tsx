import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps, ReactElement } from 'react';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { StoreProvider } from '@/features/stores/StoreProvider';
import * as navigation from '@/nav/navigationRef';
import { itemRecords } from '@/records/items/records';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ActionsRow } from './actions/ActionsRow';
import { BookReadDateView } from './actions/BookReadDateView';
import { RatedBy } from './actions/RatedBy';
import { ItemDetail } from './ItemDetail';
import { CommunityReviewsSection } from './reviews/CommunityReviews';

// These tests render without a navigator.
jest.mock('@/ui/theme/barStyle', () => ({ ...jest.requireActual('@/ui/theme/barStyle'), useTopGround() {} }));

const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});

async function show(element: ReactElement, ...replies: Parameters<typeof fakeServer>) {
  const asked = fakeServer(...replies);
  render(
    <StoreProvider>
      <ThemeProvider>{element}</ThemeProvider>
    </StoreProvider>,
  );
  await act(settled);
  return asked;
}

const page = (item: unknown) => {
  const props = {
    navigation: { getState: () => ({ routes: [] }), addListener: () => () => {}, isFocused: () => true },
    route: { key: 'x', name: 'ItemDetail', params: { item, origin: 'Friends' } },
  };
  return <ItemDetail {...(props as unknown as ComponentProps<typeof ItemDetail>)} />;
};

beforeEach(() => {
  jest.clearAllMocks();
  resetRecords();
  itemRecords.reset();
  session.begin('token');
  session.setUser({ _id: 'ann', firstName: 'Ann' });
});

test.each<[string, unknown]>([
  ['nothing but a title', { title: 'Dune' }],
  ['no categories', { title: 'Dune', thirdPartyId: 1, categories: [] }],
  [
    'strings instead of lists',
    { title: 'Dune', thirdPartyId: 1, categories: 'Movies', tags: 'Sand', subcategories: {} },
  ],
  [
    'HTML as its description and a script as its URL',
    { title: 'Dune', description: '<script>1</script>', url: 'javascript:alert(1)' },
  ],
])('shows a page for a record with %s', async (_what, item) => {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // this test makes a section throw
  await show(page(item), { error: { message: 'Not now.' } });
  expect(screen.getAllByText('Dune').length).toBeGreaterThan(0);
  expect(screen.getByRole('adjustable', { value: { text: 'Not rated' } })).toBeTruthy();
  expect(screen.queryByText('Website')).toBeNull();
});

test('lets a screen reader read and change the rating as one control', async () => {
  await show(page({ title: 'Dune', thirdPartyId: 1, categories: ['Movies'] }), {
    error: { message: 'Not now.' },
  });
  const swipe = (actionName: string) =>
    fireEvent(screen.getByRole('adjustable'), 'accessibilityAction', { nativeEvent: { actionName } });
  const reads = (text: string) =>
    expect(screen.getByRole('adjustable', { name: 'Your rating', value: { text } })).toBeTruthy();
  reads('Not rated');
  swipe('decrement');
  reads('Not rated');
  swipe('increment');
  swipe('increment');
  reads('2 of 5');
  expect(screen.queryAllByRole('radio')).toEqual([]);
});

test("reloads the catalog's record and the reviews when the user returns, if they failed to load", async () => {
  const film = { title: 'Dune', thirdPartyId: 1, categories: ['Movies'] };
  await show(page(film), { error: { message: 'Not now.' } });
  const comments = [{ _id: 'c1', comment: 'Twice.', commentSourceUser: { _id: 'ben' } }];
  const asked = fakeServer({ item: { ...film, title: 'Dune: Part One' }, network: [{ userId: 'ben', comments }] });
  act(() => EventEmitterManager.emit(null, APP_EVENTS.RESUME));
  await act(settled);
  expect(screen.getAllByText('Dune: Part One').length).toBeGreaterThan(0);
  screen.getByText(/Twice/);
  act(() => EventEmitterManager.emit(null, APP_EVENTS.RESUME));
  expect(asked.filter(({ path }) => /fullitem|all\/tips/.test(path))).toHaveLength(2);
});

test('opens the shops for a book whose page couldn’t be loaded completely', async () => {
  await show(page({ title: 'Emma', thirdPartyId: 1, categories: ['Books'] }), { error: { message: 'Not now.' } });
  fakeServer({ result: { title: 'Emma', whereToBuy: [{ name: 'Amazon' }] } });
  jest.useFakeTimers();
  fireEvent.press(screen.getByText('Buy now'));
  act(() => jest.runOnlyPendingTimers());
  jest.useRealTimers();
  await act(settled);
  const thirdPartyData = expect.objectContaining({ whereToBuy: [{ name: 'Amazon' }] }) as object;
  expect(push).toHaveBeenCalledWith('WhereToBuyBooksModal', expect.objectContaining({ thirdPartyData }));
});

test('doesn’t display a friend’s rating and state as the user’s own', async () => {
  const theirs = { title: 'Dune', thirdPartyId: 1, categories: ['Movies'], rating: 5, doneIt: true, bookmarked: true };
  await show(page(theirs), { error: { message: 'Not now.' } });
  expect(screen.getByRole('adjustable', { value: { text: 'Not rated' } })).toBeTruthy();
  expect(screen.queryByText(/Review this/)).toBeNull();
});

test.each<[string, Item, string, object]>([
  ['a review', { latestInsight: { comment: 'Twice.' } }, '“ Twice. ”', { edit: true }],
  [
    'a deleted review',
    { latestInsight: { comment: 'Twice.', archived: true } },
    '“Review this tv show...',
    { focusReview: true },
  ],
  ['no review', { doneIt: true }, '“Review this tv show...', { focusReview: true }],
])('shows the right review box for a title with %s', async (_which, own, text, params) => {
  await show(<ActionsRow own={{ title: 'Lost', categories: ['Shows'], ...own }} category="Shows" />);
  fireEvent.press(screen.getByText(text));
  expect(push).toHaveBeenCalledWith('StarRatingModal', expect.objectContaining(params));
});

test.each([
  [['ann'], null],
  [['ann', 'ben'], '1 person'],
  [['ben', 'cleo'], '2 people'],
  [['ben', 'blocked'], '1 person'],
  [['ben', 'unfollowed'], '1 person'],
])('counts only ratings by people whom the user follows (ratings by %j, shown as %s)', async (ids, words) => {
  session.setUser({ _id: 'ann', following: ['ben', 'cleo', 'blocked'], blockedUsers: ['blocked'] });
  await show(<RatedBy ratings={ids.map((_id) => ({ sourceUser: { _id }, rating: 4 }))} />);
  if (words) screen.getByText(`Rated by ${words} you follow`);
  else expect(screen.toJSON()).toBeNull();
});

test.each([
  [9, 0],
  [10, 1],
])('offers to summarize reviews if at least ten have text (reviews: %i, buttons: %i)', async (count, buttons) => {
  const network = Array.from({ length: count }, (_, at) => ({
    userId: `u${at}`,
    comments: [{ _id: `c${at}`, comment: 'Twice.', commentSourceUser: { _id: `u${at}` } }],
  }));
  const item = { title: 'Dune', thirdPartyId: 1, categories: ['Movies'] };
  const ratings = [{ sourceUser: { _id: 'ben' }, rating: 4 }];
  await show(<CommunityReviewsSection item={item} category="Movies" ratings={ratings} />, { network });
  screen.getByText(`Community Reviews (${count + 1})`);
  expect(screen.queryAllByText('Summarize the reviews for me')).toHaveLength(buttons);
});

test('displays the reading date as soon as a book is marked as read', async () => {
  const book = { _id: 'i1', thirdPartyId: 'b1', title: 'Emma', categories: ['Books'] };
  itemRecords.addItemToMap({ ...book, bookmarked: true });
  await show(page(book), { error: { message: 'Not now.' } });
  expect(screen.queryByText(/Read March/)).toBeNull();
  act(() => itemRecords.addItemToMap({ ...book, doneIt: true, doneItDate: new Date(2023, 2, 3).toISOString() }));
  screen.getByText('Read March 3, 2023');
});

test('saves a changed reading date and restores the stored one after a failure', async () => {
  const book = { _id: 'i1', thirdPartyId: 'b1', title: 'Emma', categories: ['Books'], doneIt: true };
  itemRecords.addItemToMap({ ...book, doneItDate: new Date(2023, 2, 3).toISOString() });
  const asked = await show(<BookReadDateView item={itemRecords.getItem(book)!} />, { error: { message: 'Not now.' } });
  fireEvent.press(screen.getByText('Read March 3, 2023'));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Set to Today' }));
  expect(screen.queryByText('Read March 3, 2023')).toBeNull();
  fireEvent.press(screen.getByText('Update'));
  await act(settled);
  expect(asked).toHaveLength(1);
  screen.getByText('Read March 3, 2023');
});

test('saves a chosen reading date at noon, so that it is the same day in other time zones', async () => {
  const book = { _id: 'i1', thirdPartyId: 'b1', title: 'Emma', categories: ['Books'], doneIt: true };
  itemRecords.addItemToMap({ ...book, doneItDate: new Date(2023, 2, 3, 23, 30).toISOString() });
  const asked = await show(<BookReadDateView item={itemRecords.getItem(book)!} />, {});
  fireEvent.press(screen.getByText('Read March 3, 2023'));
  fireEvent.press(screen.getByRole('button', { name: 'Choose the date' }));
  fireEvent.press(screen.getByText('Done'));
  fireEvent.press(screen.getByText('Update'));
  await act(settled);
  expect(JSON.stringify(asked)).toContain(new Date(2023, 2, 3, 12).toISOString());
});
