import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { links } from '@/platform/links';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { searchedTag } from '../actions/DetailsBlock';
import { WebsiteRow } from './Facts';
import { directorsOf, MoviesDetailsSection, MoviesHeaderSection } from './movies';
import { RatingsSection } from './Ratings';
import { MoviesShowsWhereToWatchSection } from './WhereToWatch';

jest.mock('@/nav/navigationRef', () => ({ ...jest.requireActual('@/nav/navigationRef'), push: jest.fn() }));

const opened = jest.spyOn(links, 'open').mockResolvedValue(true);
beforeEach(() => opened.mockClear());

async function draw(section: ReactElement, ...replies: Parameters<typeof fakeServer>) {
  fakeServer(...replies);
  const shown = render(<ThemeProvider>{section}</ThemeProvider>);
  await act(settled);
  return shown;
}

const film = { thirdPartyId: 7, categories: ['Movies'], title: 'Dune', vote_average: 7.3 };
const rating = (ratingObjectKey: string, ratingProvider: string, others: object) => ({
  [ratingObjectKey]: { ratingObjectKey, ratingProvider, ...others },
});

test('sorts the ratings, formats each like its site, and skips unknown sites', async () => {
  const thirdPartyRatings = {
    ...rating('csmRating', 'Common Sense Media', { ratingValue: 4 }),
    ...rating('imdbRating', 'IMDb', { ratingValue: '8.1', ratingScale: 10, url: 'https://imdb.example/?q=7' }),
    ...rating('rottenTomatoesAudienceRating', 'Rotten Tomatoes', { ratingValue: 90.8, ratingUnit: '%' }),
  };
  await draw(<RatingsSection data={film} item={film} />, { thirdPartyRatings });
  expect(screen.getAllByText(/^\d/).map(({ props }) => [props.children[0]])).toEqual([['90%'], ['8.1'], ['73%']]);
  // A rating without a URL isn't a link.
  expect(screen.queryByRole('link', { name: /Rotten/ })).toBeNull();
  fireEvent.press(screen.getByRole('link', { name: 'IMDb: 8.1/10' }));
  expect(opened).toHaveBeenCalledWith('https://imdb.example/?q=7&ref_korvanta');
});

test.each([
  ['there are none', { ...film, vote_average: 0 }, { thirdPartyRatings: {} }],
  [
    'nobody has rated the title',
    { ...film, vote_average: '0%' },
    { thirdPartyRatings: rating('imdbRating', 'IMDb', { ratingValue: 0, ratingScale: 10 }) },
  ],
  ['the request fails', film, { error: { message: 'Not now.' } }],
])('shows no ratings when %s', async (_why, data, reply) => {
  const { toJSON } = await draw(<RatingsSection data={data} item={data} />, reply);
  expect(toJSON()).toBeNull();
});

test('opens an offer on the phone, and hides Google Play on iPhones', async () => {
  const offer = (name: string) => ({
    provider_name: name,
    provider_format_name: `${name} HD`,
    watch_now_url: `https://${name}.example`,
  });
  const availabilities = [offer('Google Play'), offer('Netflix')];
  await draw(<MoviesShowsWhereToWatchSection data={film} category="Movies" />, { result: { availabilities } });
  expect(screen.queryByText('Google Play HD')).toBeNull();
  fireEvent.press(screen.getByRole('link', { name: 'Netflix HD' }));
  await act(settled);
  expect(opened).toHaveBeenCalledWith('https://Netflix.example');
});

test('links hashtags in a description, but not ranks', async () => {
  await draw(<MoviesDetailsSection data={{ ...film, description: 'A #1 hit. #space' }} showMoreDetails={false} />);
  expect(screen.getAllByRole('link').map(({ props }) => props.children)).toEqual(['#space']);
});

test("displays a dash for a budget that isn't known", async () => {
  await draw(<MoviesDetailsSection data={{ ...film, budget: 0, revenue: 2_000_000 }} showMoreDetails />);
  expect(screen.queryByText('0')).toBeNull();
  expect(screen.getByText('2M')).toBeVisible();
});

test('shows a website only if its URL is valid', async () => {
  const { rerender } = await draw(<WebsiteRow url="javascript:alert(1)" />);
  expect(screen.queryByRole('link')).toBeNull();
  rerender(
    <ThemeProvider>
      <WebsiteRow url="https://dune.example" />
    </ThemeProvider>,
  );
  expect(screen.getByRole('link')).toBeTruthy();
});

test.each([
  [{ release_date: '2021-10-22', contentRating: 'PG-13' }, '2021, PG-13'],
  [{ contentRating: 'R' }, 'R'],
  [{}, null],
])('displays the year and age rating of %j as %s', async (data, detail) => {
  await draw(<MoviesHeaderSection data={data} tintColor="white" />);
  expect(screen.queryAllByText(/,|R/).map(({ props }) => props.children)).toEqual(detail ? [detail] : []);
});

test('prefers the directors from IMDb, even if that list is empty', () => {
  const credits = { crew: Array.from({ length: 12 }, (_, at) => ({ job: at ? 'Director' : 'Editor', name: `${at}` })) };
  expect(directorsOf({ credits })).toHaveLength(10);
  expect(directorsOf({ credits, imdbCastCrew: { director: [] } })).toEqual([]);
});

test.each([
  ['Science Fiction', 'science_fiction'],
  ['Action & Adventure', 'action_adventure'],
  ['Sci Fi & Fantasy Books', 'sci_fi_fantasy books'],
])('searches for the tag %s as %s', (tag, searched) => expect(searchedTag(tag)).toBe(searched));
