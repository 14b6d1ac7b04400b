import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { LINKS } from '@/core/constants/links';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Ask, Discussion, GroupPost, Suggestion } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ClubEventPreviewCard } from '@/features/live/components/ClubEventPreviewCard';
import { StoreProvider } from '@/features/stores/StoreProvider';
import * as navigation from '@/nav/navigationRef';
import * as inApp from '@/nav/openLink';
import { CachedImage } from '@/platform/CachedImage';
import { pictures } from '@/platform/pictures';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { PrivatePostCard } from '../page/PrivatePostCard';
import { DiscussionCard } from './DiscussionCard';
import { PostCard } from './PostCard';

const ben = { _id: 'ben', firstName: 'Ben', lastName: 'Hart' };
const club = { _id: 'c1', name: 'Night Owls', category: 'Books' };
const discussion: Discussion = { _id: 'd1', owner: ben, club, text: 'Why?', likes: ['ben'] };
const review = { _id: 'r1', comment: 'Twice in a week.', isInsight: true };
const post = {
  _id: 'p1',
  owner: ben,
  club,
  itemInfo: { title: 'Heat', categories: ['Movies'] },
  likes: [],
} as GroupPost;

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
  fakeServer({});
});

test.each([
  ['a short text', 'x'.repeat(250), false, /^x{250}$/],
  ['a long text', 'x'.repeat(251), false, /^x{250}\.\.\.more$/],
  ['a long text above its comments', 'x'.repeat(251), true, /^x{251}$/],
])('truncates long discussions, but not above their comments: %s', async (_name, text, isFullThread, shown) => {
  await show(<DiscussionCard discussion={{ ...discussion, text }} isFullThread={isFullThread} />);
  screen.getByText(shown);
  expect(!!screen.queryByRole('button', { name: 'Share' })).toBe(!isFullThread);
});

test('previews the first web link of a discussion, even if an email address comes first', async () => {
  const asked = fakeServer({ title: 'Ronin' });
  await show(<DiscussionCard discussion={{ ...discussion, text: 'Write to ben@owls.org or see https://owls.org' }} />);
  expect(asked.map(({ path }) => decodeURIComponent(path))).toEqual([expect.stringContaining('https://owls.org')]);
});

test("previews a link without its picture if that can't be loaded", async () => {
  fakeServer({
    ograph: { ogTitle: 'Owls', ogDescription: 'They <b>hoot</b>.', ogImage: { url: 'https://owls.org/a' } },
  });
  await show(<DiscussionCard discussion={{ ...discussion, text: 'See https://owls.org' }} />);
  fireEvent(screen.UNSAFE_getByType(CachedImage), 'error', {});
  expect(screen.UNSAFE_queryByType(CachedImage)).toBeNull();
  screen.getByText('They hoot.');
});

test('opens a link to the app’s own site in the app when its preview is pressed', async () => {
  const open = jest.spyOn(inApp, 'openLink').mockImplementation(() => {});
  fakeServer({ ograph: { ogTitle: 'Owl films', ogImage: { url: 'https://owls.org/a' } } });
  const text = `See ${LINKS.KORVANTA_APP_URL}discussion/d2`;
  await show(<DiscussionCard discussion={{ ...discussion, text }} />);
  fireEvent.press(screen.getByRole('link', { name: 'Owl films' }));
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/^\w+:\/\/discussion\/d2$/));
});

test('shows a title that the user has just suggested before others with as many votes', async () => {
  const suggest = (title: string) =>
    ({ _id: title, createdAt: title, itemInfo: { _id: title, title }, parentAsk: 'a1', likes: ['ben'] }) as Suggestion;
  const ask = { _id: 'a1', owner: ben, club, askText: 'Why?', suggestions: ['A', 'B', 'C', 'D'].map(suggest) } as Ask;
  await show(<PrivatePostCard ask={ask} composeEventName="clubComposeEvent" />);
  const titles = () => screen.UNSAFE_getAllByType(ItemDisplayImage).map(({ props }) => props.item.title);
  expect(titles()).toEqual(['A', 'B', 'C']);
  act(() => EventEmitterManager.emit(null, Constants.ASK_EVENTS.ASK_SUGGESTION_COMPLETE, suggest('D')));
  expect(titles()).toEqual(['D', 'A', 'B']);
});

test('rolls back a rejected like on every card of the discussion and shows the error', async () => {
  const say = jest.spyOn(EventEmitterManager, 'emit');
  fakeServer({ error: { code: 1000, message: 'Not now.' } });
  await show(
    <>
      <DiscussionCard discussion={discussion} feedStyleCard />
      <DiscussionCard discussion={{ ...discussion }} feedStyleCard />
    </>,
  );
  fireEvent.press(screen.getAllByRole('button', { name: 'Like' })[0]!);
  expect(screen.getAllByText('2 likes')).toHaveLength(2);
  await act(settled);
  expect(screen.getAllByText('1 like')).toHaveLength(2);
  expect(say).toHaveBeenCalledWith(null, EVENTS.SHOW_TOAST, expect.objectContaining({ bodyText: 'Not now.' }));
});

test.each([
  ['Shows', undefined, 'show'],
  ['Misc', undefined, 'link'],
  [undefined, 'Screenplay', 'tv show or movie'],
  ['Paintings', undefined, 'title'],
])(
  'describes a review with the item category %s and the post category %s as "reviewed a %s"',
  async (first, category, kind) => {
    const comments = [review] as GroupPost['comments'];
    const itemInfo = { title: 'Heat', categories: first ? [first] : [] };
    await show(<PostCard post={{ ...post, category, itemInfo, comments }} />);
    screen.getByText(new RegExp(`reviewed a ${kind} in`));
    await show(<PostCard post={{ ...post, _id: 'silent', category, itemInfo }} />);
    screen.getByText(new RegExp(`shared a ${kind} in`));
  },
);

test("doesn't count likes by people whom the user has blocked, because the list of likes omits them", async () => {
  await show(<DiscussionCard discussion={{ ...discussion, likes: ['ben', 'cleo'] }} feedStyleCard />);
  screen.getByText('2 likes');
  act(() => session.setUser({ _id: 'ann', blockedUsers: ['ben'] }));
  fireEvent.press(screen.getByText('1 like'));
  expect(push).toHaveBeenCalledWith('Likes', { likes: ['cleo'] });
});

test('shows the photo of a review, likes the review, and opens the item when the review is pressed', async () => {
  const asked = fakeServer({});
  jest.spyOn(pictures, 'size').mockResolvedValue({ width: 4, height: 3 });
  const withPhoto = { ...review, imageURLs: ['https://korvanta.example/photo.jpg'] };
  await show(<PostCard post={{ ...post, comments: [withPhoto] as GroupPost['comments'] }} />);
  screen.getByRole('button', { name: 'Show the picture' });
  fireEvent.press(screen.getByText(review.comment));
  expect(push).toHaveBeenCalledWith('ItemDetail', expect.objectContaining({ type: 'Movies' }));
  fireEvent.press(screen.getByRole('button', { name: 'Like' }));
  await act(settled);
  expect(asked.at(0)?.path).toMatch(/comments?\/.*r1/);
});

test.each([
  [2, 'Join'],
  [3, 'See Details'],
  [-200, 'See Details'],
])('offers the right action for an event that starts in %i minutes: %s', async (minutes, offer) => {
  const date = new Date(Date.now() + minutes * 60_000 - 500);
  const endDate = new Date(date.getTime() + 3 * 3_600_000);
  await show(
    <ClubEventPreviewCard
      type="default"
      presentationStyle="band"
      title="Night"
      {...{ date, endDate }}
      category="Books"
    />,
  );
  screen.getByText(offer);
});
