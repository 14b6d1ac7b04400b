import { genresOf } from './genresOf';

test('counts the genres of the picked titles and sorts them by frequency', () => {
  const books = [{ tags: ['Heists'] }, { tags: ['Magic'] }, { tags: ['Magic'], subcategories: ['Ignored'] }, {}];
  expect(genresOf('Books', books)).toEqual([
    { genreName: 'Magic', percentage: 50 },
    { genreName: 'Heists', percentage: 25 },
  ]);
});
