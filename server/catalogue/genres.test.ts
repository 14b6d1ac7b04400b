import { onboardingTree } from '@/core/genres/onboardingTree';
import { catalogue } from './catalogue';
import { isOfGenre } from './genres';

test.each(Object.keys(onboardingTree))('%s has a dozen titles of each genre that the set-up offers', (category) => {
  const titles = catalogue.in(category);
  const offered = Object.entries(onboardingTree[category]!).flatMap(([genre, subgenres]) => [genre, ...subgenres]);
  expect(offered.filter((genre) => titles.filter((title) => isOfGenre(title, genre)).length < 12)).toEqual([]);
});
