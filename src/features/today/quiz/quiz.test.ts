import type { Item } from '@/core/types';
import { quizColors } from './quizColors';
import { averageYear, mostRecommended, tierFor } from './quizOutcome';
import { favoriteWords, progressWords, suggestionWords } from './quizWords';

const tier = (rightAnswers: number) => ({ _id: `t${rightAnswers}`, rightAnswers });

test.each([
  [[0, 3, 6], 2, 0],
  [[0, 3, 6], 3, 3],
  [[0, 3, 6], 5, 3],
  [[0, 3, 6], 40, 6],
  [[8, 4], 2, 4], // no result matches, so the lowest one applies
  [[6, 3, 0], 4, 6], // in descending order, the result for 6 applies to 3, 4 and 5 picks
])('chooses from results for %p right answers: %i picks lead to the result for %i', (from, picks, expected) => {
  expect(tierFor(from.map(tier), picks).rightAnswers).toBe(expected);
});

test('returns an empty result for a quiz without results', () => expect(tierFor(undefined, 3)).toEqual({}));

test('ignores titles without a date when averaging the release years', () => {
  expect(averageYear([{ releaseDate: '1999-03-30' }, { releaseDate: '2002' }, {}])).toBe(2000);
  expect(averageYear([{}])).toBeNull();
});

test('prefers the title further down the list if two are recommended equally often', () => {
  const items: (Item | string)[] = [
    { title: 'Alien', totalRecommendations: 4 },
    { title: 'Dune', totalRecommendations: 4 },
    { title: 'Up', totalRecommendations: 1 },
    'an id only',
  ];
  expect(mostRecommended({ items }).title).toBe('Dune');
});

test.each([
  ['Screenplay', 0, "Tap every tv show & movie you've watched!\nPick at least 1."],
  ['Books', 1, '1 book read. Keep going!'],
  ['Podcasts', 2, '2 podcasts listened to. Keep going!'],
])('describes the progress in a quiz about %s (picks: %i)', (category, picks, words) =>
  expect(progressWords(category, picks)).toBe(words),
);

test.each([
  ['Screenplay', 'Most watched movie from this list', /more movies for your watchlist$/],
  ['Books', 'Most read book from this list', /more books for you$/],
])('adapts the headings to a quiz about %s', (category, favorite, suggestions) => {
  expect(favoriteWords(category)).toBe(favorite);
  expect(suggestionWords(category)).toMatch(suggestions);
});

test('names shows, too, if the quiz contains some', () => {
  const show = { categories: ['Shows'] };
  expect(favoriteWords('Screenplay', show)).toBe('Most watched show from this list');
  expect(suggestionWords('Screenplay', [{ categories: ['Movies'] }, show])).toMatch(/more movies and shows for/);
});

test('darkens any color until white text is readable', () => {
  expect(quizColors('rgb(0, 122, 174)').veil).toBe('rgba(0, 122, 174, 0.8)');
  expect(quizColors('#ffbb00').ground).not.toBe('rgb(255, 187, 0)');
});
