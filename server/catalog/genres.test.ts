import { onboardingTree } from '@/core/genres/onboardingTree';
import { SearchSubcategories } from '@/core/genres/SearchSubcategories';
import { catalog, genreFinderIn, genresOf } from './catalog';
import { isOfGenre } from './genres';

test.each(Object.keys(onboardingTree))(
  'has at least twelve titles in %s for each genre offered during onboarding',
  (category) => {
    const titles = catalog.in(category);
    const offered = Object.entries(onboardingTree[category]!).flatMap(([genre, subgenres]) => [genre, ...subgenres]);
    expect(offered.filter((genre) => titles.filter((title) => isOfGenre(title, genre)).length < 12)).toEqual([]);
  },
);

test.each(['Screenplay', 'Books', 'Podcasts'])(
  'has at least five titles in %s for each genre of the search filter',
  (category) => {
    const titles = catalog.in(category);
    const isEmpty = ({ subcategoryKeys }: { subcategoryKeys: string[] }) =>
      titles.filter((title) => genresOf(title).some((genre) => subcategoryKeys.includes(genre))).length < 5;
    expect(SearchSubcategories[category]!.filter(isEmpty).map(({ title }) => title)).toEqual([]);
  },
);

test.each([
  ['Scary, but can I sleep afterwards?', []],
  ['Two comedies and a WAR film', ['Comedy', 'War']],
  ['#science_fiction or science-fiction?', ['Science Fiction']],
])('finds the genres named in "%s"', (text, genres) => {
  expect(catalog.genresIn('Movies').filter(genreFinderIn(text)).sort()).toEqual(genres);
});
