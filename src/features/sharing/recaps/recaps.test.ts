import { monthSlides } from './monthSlides';
import { joined } from './recap';
import { yearSlides } from './yearSlides';

test.each([
  [undefined, ''],
  [null, ''],
  [[null, 'Drama'], 'Drama'],
  [['Drama', 'Crime'], 'Drama, and Crime'],
  [['Drama', 'Crime', 'War'], 'Drama, Crime, and War'],
])('formats %j as "%s"', (names, text) => expect(joined(names)).toBe(text));

test("replaces the slides about the user's taste with a placeholder if there are few likes, and inserts names with special characters unchanged", () => {
  const figures = { totalLikes: 1234, favCategory: 'Books', genresLiked: 7, favGenre: ['$& Sons', '<totalLikes>'] };
  const texts = (own: object) => yearSlides(own).map(({ text, alt }) => text ?? alt);
  expect(texts(figures)).toHaveLength(14);
  expect(texts(figures).slice(1, 3)).toEqual([
    'This year you liked and rated **1234** items on Korvanta!\n\nOut of our different categories, **Books** was your favorite.',
    'Your tastes stretched across **7** different genres and subgenres.\n\nYour favorites were **$& Sons, and <totalLikes>**.',
  ]);
  expect(texts({ totalLikes: 9 })).toHaveLength(13);
  // Sentences without data are omitted.
  expect(texts({ totalLikes: 10 })[1]).toBe('This year you liked and rated **10** items on Korvanta!');
});

test('separates thousands in large numbers, and puts the most popular item in the middle', () => {
  const popularItems = ['a', 'b', 'c'].map((name) => ({ title: name, image: name }));
  const korvantaData = { totalLikes: 1234567, totalSaves: 123, popularItems };
  const [, own, none, likes, items] = monthSlides({ userData: { genresLiked: 0 }, korvantaData });
  expect(own?.text).toBe('This past month you liked **0** items on Korvanta!');
  expect(none?.text).toBe('We don’t know your favorite genres yet.');
  const one = { totalLikes: 1, genresLiked: 1, favGenre: ['Drama'] };
  const [, once, genre] = monthSlides({ userData: one, korvantaData });
  expect(once?.text).toBe('This past month you liked **1** item on Korvanta!');
  expect(genre?.text).toBe('Your favorite genre was **Drama**.');
  expect(likes?.text).toBe('There were **1,234,567** likes and **123** saves on Korvanta this past month!');
  expect(items?.images).toEqual(['b', 'a', 'c']);
});

test('shows all slides of a month without data', () => {
  const nothing = { totalLikes: null, favCategory: null, genresLiked: null, favGenre: null };
  const korvantaData = { totalLikes: null, popularItems: [null, { title: 'Dune' }] };
  const texts = monthSlides({ userData: nothing, korvantaData }).map(({ text }) => text);
  expect(texts).toHaveLength(7);
  expect(texts[4]).toBe('The most popular items on Korvanta this month were **Dune**');
  expect(monthSlides({ userData: nothing, korvantaData: { popularItems: null } })[4]?.images).toEqual([]);
});
