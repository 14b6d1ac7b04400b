import type { ItemCard } from '@/core/cardTypes';
import { cardColors } from './cardColors';
import { factsOf } from './item/factsOf';

test.each<[Partial<ItemCard>, string]>([
  [{ categories: ['Movies'], releaseDate: '1972-03-24', contentRating: 'R' }, 'Movie  1972  R  '],
  [{ categories: ['Shows'], contentRating: 'TV-MA' }, 'TV Series  TV-MA  '],
  [{ categories: ['Movies'] }, 'Movie  '],
  [
    { categories: ['Books'], subcategories: ['Frank Herbert'], publishedDate: '1965-08-01' },
    'Book by Frank Herbert  1965',
  ],
  [{ categories: ['Podcasts'], releaseDate: '2019-01-01' }, 'Podcast  '],
  [{}, '  '],
])('shows the facts of %j', (item, line) => {
  const { facts, author, published } = factsOf({ type: 'item', ...item });
  expect(facts + (author ? ` by ${author}` : '') + published).toBe(line);
});

test('darkens the color of a light picture, so that white text is readable', () => {
  expect(cardColors([250, 240, 200]).ground).not.toBe('rgba(250, 240, 200, 1)');
  expect(cardColors([40, 60, 90]).ground).toBe('rgba(40, 60, 90, 1)');
});
