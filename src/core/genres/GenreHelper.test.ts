import { GenreHelper } from './GenreHelper';
import { OnboardingSubcategories } from './OnboardingSubcategories';

test('contains all genres and subgenres', () => {
  const sizes = Object.values(OnboardingSubcategories).map((genres) => [
    genres.length,
    genres.flatMap(({ subgenres = [] }) => subgenres).length,
  ]);
  expect(sizes).toEqual([
    [25, 56],
    [20, 30],
    [17, 19],
  ]);
});

test.each([
  ['TV & Movies', 'Spoofs and Mockumentaries', ['#spoofs_mockumentaries']],
  ['TV & Movies', 'Action & Adventure', ['#action_and_adventure']],
  ['TV & Movies', 'LGBTQ+', ['#lgbtq+']],
  ['Books', "Children's Books", ['#childrens_books']],
  ['Books', 'Psychological Thrillers', ['#psychological_thrillers']],
  ['Podcasts', 'Health & Fitness', []],
])('assigns the right hashtags to the genres of %s: "%s" gets %j', (category, name, hashtags) => {
  const all = (OnboardingSubcategories[category] ?? []).flatMap((genre) => [genre, ...(genre.subgenres ?? [])]);
  expect(all.find((genre) => genre.name === name)?.hashtags).toEqual(hashtags);
});

test('distinguishes genres from subgenres, and knows categories only by their displayed names', () => {
  expect(GenreHelper.isSubgenre('TV & Movies', 'Romantic Comedy')).toBe(true);
  expect(GenreHelper.isParentGenre('TV & Movies', 'Romantic Comedy')).toBe(false);
  expect(GenreHelper.isValid('Screenplay', 'Comedy')).toBe(false);
});
