import { genresOf } from './genresOf';

test('the genres of the picked titles are counted, the most frequent first', () => {
  const books = [{ tags: ['Heists'] }, { tags: ['Magic'] }, { tags: ['Magic'], subcategories: ['Ignored'] }, {}];
  expect(genresOf('Books', books)).toEqual([
    { genreName: 'Magic', percentage: 50 },
    { genreName: 'Heists', percentage: 25 },
  ]);
});
