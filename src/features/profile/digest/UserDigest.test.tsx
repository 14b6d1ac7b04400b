import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ScreenProps } from '@/nav/params';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { UserDigest } from './UserDigest';

const opened: unknown[] = [];
jest.mock('@/nav/navigationRef', () => ({ push: (...args: unknown[]) => void opened.push(args) }));

const ben = { _id: 'ben', firstName: 'Ben', handle: 'ben' };
const navigation = { addListener: () => () => {} } as unknown as ScreenProps['navigation'];
const value = { Theme: buildTheme('light') };
const genre = (name: string, count: number) => ({ genre: name, count });

const digest = (refreshes = 0) => (
  <ThemeContext value={value}>
    <UserDigest user={ben} totalNumberOfPosts={4} refreshes={refreshes} navigation={navigation} />
  </ThemeContext>
);

async function show(categories: object, genres: object[] = []) {
  fakeServer(
    { result: { categories, totalLikes: 20, totalRatings: 3 } },
    { tasteProfile: { 'TV & Movies': { genres, totalCount: 20 } } },
  );
  render(digest());
  await act(settled);
}
const box = (name: RegExp) => screen.getByRole('radio', { name });

beforeEach(() => {
  opened.length = 0;
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test('displays the share of each category as a whole percentage, whether the server sends numbers or text', async () => {
  await show({ Screenplay: { percentage: 0.29 }, Books: { percentage: '0.5' }, Podcasts: {} });
  for (const name of [/Movies, 29%/, /Books, 50%/, /Podcasts, 0%/]) expect(box(name)).toBeTruthy();
});

test('starts with the first category that has likes', async () => {
  await show({ Screenplay: { percentage: 0 }, Books: { percentage: '1' }, Podcasts: { percentage: 0 } });
  expect(box(/Books/)).toBeChecked();
});

test('refetches the likes when the user refreshes the profile', async () => {
  await show({ Screenplay: { percentage: 0.29 } });
  fakeServer({ result: { categories: { Screenplay: { percentage: 0.4 } } } }, {});
  screen.rerender(digest(1));
  await act(settled);
  expect(box(/Movies, 40%/)).toBeTruthy();
});

test("opens the selection of genres for an empty category only on the user's own profile", async () => {
  const shares = { Screenplay: { percentage: 1 }, Books: { percentage: '0' } };
  await show(shares);
  fireEvent.press(box(/Books/));
  expect(box(/Books/)).toBeChecked();
  expect(opened).toEqual([]);
  screen.unmount();

  session.setUser(ben);
  await show(shares);
  fireEvent.press(box(/Books/));
  expect(opened).toEqual([['GenreSelection', { category: 'Books', origin: 'Profile', fromProfile: true }]]);
  fireEvent.press(box(/Podcasts/)); // not locked, because its percentage is missing
  expect(opened).toHaveLength(1);
});

test('shows five genres at first, each of which opens its titles', async () => {
  const names = ['science fiction', 'Drama', 'Comedy', 'Crime', 'War', 'Western', 'Music'];
  await show(
    { Screenplay: { percentage: 1 } },
    names.map((name, at) => genre(name, at ? 5 : 30)),
  );
  expect(screen.queryByText(/Western/)).toBeNull();
  fireEvent.press(screen.getByText('+ 2 more'));
  expect(screen.getByText('Western 25%')).toBeTruthy();
  fireEvent.press(screen.getByText('Show less'));
  fireEvent.press(screen.getByText('Science Fiction 100%'));
  expect(opened).toEqual([
    ['RecentlyLikedGenreScreen', { handle: 'ben', category: 'TV & Movies', genre: 'Science Fiction' }],
  ]);
});

test('displays the rating of the profile’s user, not the viewer’s', async () => {
  const film = {
    title: 'Heat',
    thirdPartyId: '949',
    image: 'https://korvanta.example/heat.png',
    categories: ['Movies'],
  };
  itemRecords.addItemToMap({ ...film, _id: 'own', rating: 5 });
  await show({ Screenplay: { percentage: 1, items: [{ ...film, _id: 'theirs', rating: 4 }] } });
  expect(screen.getByLabelText('Rating: 4 of 5')).toBeTruthy();
});
