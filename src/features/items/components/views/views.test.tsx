import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { ShownItem } from '@/core/ShownItem';
import type { Suggestion } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { push } from '@/nav/navigationRef';
import { pictures } from '@/platform/pictures';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ItemLike } from '../../likes/ItemLike';
import { ItemCard } from './ItemCard';
import { ItemView } from './ItemView';
import { LargeItemViewStars } from './LargeItemViewStars';

jest.mock('@/nav/navigationRef', () => ({
  ...jest.requireActual('@/nav/navigationRef'),
  push: jest.fn(),
  navigate: jest.fn(),
}));

const { itemStore } = globalRootStore;
const film: ShownItem = { _id: 'f1', thirdPartyId: 7, categories: ['Movies'], title: 'Arrival' };
const refusal = { error: { code: 4711, message: 'Not today.' } };

const show = (element: ReactElement) =>
  render(
    <StoreProvider>
      <ThemeProvider>{element}</ThemeProvider>
    </StoreProvider>,
  );
const answered = () => act(settled);

beforeEach(() => {
  jest.clearAllMocks();
  itemStore.reset();
  session.begin('token');
  session.setUser({ _id: 'ann', firstName: 'Ann' });
});

test('saves an item with one tap, and rolls back a rejected save', async () => {
  const asked = fakeServer(refusal, { item: { ...film, bookmarked: true } });
  show(<LargeItemViewStars item={film} />);
  const save = () => screen.getByRole('button', { name: 'Want to Watch' });
  const isSaved = () => !!screen.queryByText(/✓/);

  fireEvent.press(save());
  expect(isSaved()).toBe(true);
  await answered();
  expect(isSaved()).toBe(false);

  await new Promise((resolve) => setTimeout(resolve, 500)); // until `usePressGuard` accepts the next press
  fireEvent.press(save());
  fireEvent.press(save());
  await answered();
  expect(isSaved()).toBe(true);
  expect(asked).toHaveLength(2);
  expect(push).not.toHaveBeenCalled();
});

test('opens the lists when the user saves a web link, which can only be added to a list', () => {
  const link = { ...film, categories: ['Misc'] };
  const asked = fakeServer({});
  show(<LargeItemViewStars item={link} />);
  fireEvent.press(screen.getByRole('button', { name: 'Add to Custom List' }));
  expect([asked, jest.mocked(push).mock.calls[0]?.[0]]).toEqual([[], 'AddToListModal']);
  act(() => itemStore.addItemToMap({ ...link, doneIt: true, rating: 4 }));
  expect(screen.queryByText(/✓/)).toBeNull();
});

test('announces that an item has moved to another list, and undoes the move', async () => {
  itemStore.addItemToMap({ ...film, bookmarked: true, myStuffLastUpdateDate: '2026-01-02' });
  const asked = fakeServer({ item: { ...film, bookmarked: false, doneIt: true } });
  const row = <LargeItemViewStars item={film} enableUndo firstStates={new Map()} />;
  const { unmount } = show(row);
  await act(async () => itemStore.markDone(film));
  screen.getByText('Arrival moved to ✓ Watched list.');
  unmount(); // as when the user scrolls away
  show(row);

  fireEvent.press(screen.getByRole('button', { name: 'Undo' }));
  screen.getByRole('button', { name: 'Want to Watch' });
  await answered();
  expect(asked.at(-1)?.body).toMatchObject({
    item: { bookmarked: true, doneIt: false, myStuffLastUpdateDate: '2026-01-02' },
  });
});

test('keeps the latest rating when a removal is undone', async () => {
  itemStore.addItemToMap({ ...film, doneIt: true, rating: 4 });
  fakeServer({ item: { ...film, doneIt: true, rating: 2 } }, { item: { ...film, doneIt: false, rating: 2 } }, {});
  show(<LargeItemViewStars item={film} enableUndo />);
  await act(async () => itemStore.addRating(film, 2));
  await answered();
  await act(async () => itemStore.removeFromMyStuff(film));
  fireEvent.press(screen.getByRole('button', { name: 'Undo' }));
  expect(itemStore.getItem(film)).toMatchObject({ doneIt: true, rating: 2 });
});

test('restores the heart and its count when the server rejects a like', async () => {
  const asked = fakeServer(refusal);
  show(<ItemLike item={{ ...film, likes: ['ben'] }} includeText />);
  const heart = screen.getByRole('button', { name: 'Like' });
  fireEvent.press(heart);
  fireEvent.press(heart);
  screen.getByText('2 likes');
  await answered();
  screen.getByText('1 like');
  expect(asked).toHaveLength(1);
});

const ben = { _id: 'ben', firstName: 'Ben' };
const review = { _id: 'c1', isInsight: true, comment: 'Twice in a week.' };

test.each<[string, ShownItem, ShownItem | null, string]>([
  ['a film', { sourceUser: ben }, null, 'Ben watched a movie '],
  ['a podcast', { sourceUser: ben, categories: ['Podcasts'] }, null, 'Ben listened to a podcast '],
  ['a film that is only in a list', { sourceUser: ben, doneIt: false }, null, 'Ben added a movie '],
  ['an unknown category', { sourceUser: ben, categories: undefined }, null, 'Ben shared a title '],
  ['stars', { sourceUser: ben, rating: 4 }, null, 'Ben rated Arrival'],
  ['a review', { sourceUser: ben, comments: [review] }, null, 'Ben reviewed Arrival'],
  [
    'a deleted review',
    { sourceUser: ben, rating: 4, comments: [{ ...review, archived: true }] },
    null,
    'Ben rated Arrival',
  ],
  ['the user’s own post, rated since', { sourceUser: session.user }, { rating: 5 }, 'Ann rated Arrival'],
  [
    'the user’s own post, whose rating was removed',
    { sourceUser: session.user, rating: 5 },
    { rating: null },
    'Ann watched a movie ',
  ],
  [
    'the user’s own post, whose review was deleted',
    { sourceUser: session.user, comments: [review] },
    { rating: 5, latestInsight: { _id: 'c1', comment: null, archived: true } },
    'Ann rated Arrival',
  ],
])('describes in a post what its author did: %s', (_name, post, own, words) => {
  const sourceUser = post.sourceUser === ben ? ben : session.user;
  if (own) itemStore.addItemToMap({ ...film, rating: 1 });
  if (own) Object.assign(itemStore.getItem(film)!, own);
  show(<ItemCard item={{ ...film, ...post, sourceUser }} feedStyleCard />);
  screen.getByText(words);
  expect(!!screen.queryByText(review.comment)).toBe(words.includes('reviewed'));
});

test('displays the photo of a review in feeds, even if the review has no text', async () => {
  jest.spyOn(pictures, 'size').mockResolvedValue({ width: 4, height: 3 });
  const photo = { ...review, comment: '', imageURLs: ['https://korvanta.example/photo.jpg'] };
  show(<ItemCard item={{ ...film, sourceUser: ben, comments: [photo] }} feedStyleCard />);
  await answered();
  screen.getByRole('button', { name: 'Show the picture' });
});

test('shows the heart of a review that has left the cache, without fetching it', () => {
  const asked = fakeServer({});
  show(<ItemCard item={{ ...film, sourceUser: ben, comments: [review] }} feedStyleCard />);
  screen.getByRole('button', { name: 'Like' });
  expect(asked).toEqual([]);
});

test('hides a deleted review, although the server keeps its text', () => {
  itemStore.addItemToMap({ ...film, doneIt: true, latestInsight: { ...review, archived: true } });
  show(<LargeItemViewStars item={film} />);
  screen.getByText('“Add a review...');
  expect(screen.queryByText(/Twice in a week/)).toBeNull();
});

test('hides the user’s own post when its item is deleted, but not other people’s', async () => {
  fakeServer({});
  itemStore.addItemToMap({ ...film, doneIt: true });
  show(
    <>
      <ItemCard item={{ ...film, sourceUser: session.user }} feedStyleCard />
      <ItemCard item={{ ...film, sourceUser: ben }} feedStyleCard />
    </>,
  );
  await act(async () => itemStore.clearItem(film));
  expect(screen.queryByText(/^Ann/)).toBeNull();
  screen.getByText(/^Ben/);
});

test.each([
  [1, false],
  [2, true],
])('displays %d of two comments if `showAllComments` is %s', (count, showAllComments) => {
  const on = { commentType: 'item', commentedOnObject: 'f2', archived: false };
  const comments = ['c1', 'c2'].map((_id) => ({ _id, comment: _id, ...on }));
  show(<ItemCard item={{ ...film, _id: 'f2', comments }} feedStyleCard showAllComments={showAllComments} />);
  expect(screen.getAllByText(/^c\d$/)).toHaveLength(count);
});

const suggestion: Suggestion = { _id: 's1', suggestedBy: ben, likes: [ben, { _id: 'eva' }] };

test.each<[string, Partial<Parameters<typeof ItemView>[0]>, string | null, string | null]>([
  ['an item that is new to the ask', {}, 'Suggest', 'Suggested'],
  ['another user’s suggestion', { matchingSuggestion: suggestion }, 'Upvote', 'Upvoted'],
  ['the user’s own suggestion', { matchingSuggestion: { ...suggestion, suggestedBy: { _id: 'ann' } } }, null, null],
  ['a suggestion that the user has voted for', { matchingSuggestion: suggestion, suggestion }, null, 'Upvoted'],
])('displays the right control for %s', async (_name, props, label, done) => {
  fakeServer({ suggestion: { ...suggestion, itemInfo: null } });
  show(<ItemView item={film} ask={{ _id: 'a1' }} {...props} />);
  if (label) fireEvent.press(screen.getByText(label));
  else expect(screen.queryByText(/^(Suggest|Upvote)$/)).toBeNull();
  await answered();
  if (done) screen.getByText(done);
});
