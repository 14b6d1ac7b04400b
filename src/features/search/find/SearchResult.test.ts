import type { Item } from '@/core/types';
import { descriptionOf } from './SearchResult';

test.each<[Item, string]>([
  [{ categories: ['Movies'], releaseDate: '2019-01-01', subcategories: ['Drama'] }, 'Movie, 2019, Drama'],
  [{ categories: ['Books'], releaseDate: '2005-06-01', subcategories: ['A', 'B'] }, 'Book, 2005, By A and B'],
  [{ categories: ['Podcasts'], subcategories: ['Comedy', 'News'] }, 'Podcast, Comedy'],
  [{ categories: ['Movies'], releaseDate: 'soon' }, 'Movie'],
  [{ categories: ['Screenplay'], subcategories: ['Drama'] }, 'TV Show or Movie'],
  [{}, ''],
])('describes %j as "%s"', (item, text) => {
  expect(descriptionOf(item)).toBe(text);
});
