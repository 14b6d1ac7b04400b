import type { Item } from '@/core/types';
import { FeatureManager } from '@/features/account/FeatureManager';
import { session } from '@/session/session';
import { ItemHelper } from './ItemHelper';

const book: Item = {
  thirdPartyId: 312,
  categories: ['Books'],
  subcategories: ['Ann', 'Bob'],
  tags: ['Fiction', 'Drama', 'X'],
};

test.each([
  [book, 'Books_312'],
  [{ thirdPartyId: '5' }, 'Misc_5'],
  [{ thirdPartyId: 5, categories: [''] }, 'Misc_5'],
])('identifies %j by the key %s', (item, key) => expect(ItemHelper.getItemKey(item)).toBe(key));

test('treats ids as equal whether they are numbers or text, but only within a category', () => {
  const film = { thirdPartyId: 5, categories: ['Movies'] };
  expect(ItemHelper.isSameItem(film, { thirdPartyId: '5', categories: ['Movies'] })).toBe(true);
  expect(ItemHelper.isSameItem(film, { thirdPartyId: 5, categories: ['Shows'] })).toBe(false);
});

test.each([
  [
    { category: true, action: true, rating: true },
    { categories: ['Movies'], doneIt: true, rating: 5 },
    'Screenplay_doneIt_5',
  ],
  [{ category: true, action: true, rating: true }, { categories: ['Books'] }, 'Books__unrated'],
  [
    { category: true, actionYear: true },
    { categories: ['Podcasts'], doneItDate: '2023-06-01T12:00:00Z' },
    'Podcasts_2023',
  ],
])('groups items by %j', (by, item, key) => expect(ItemHelper.getGroupingFunction(by)(item)).toBe(key));

test('sorts items newest first, with undated ones last', () => {
  const old = { title: 'old', createDate: '2024-01-01' };
  const fresh = { title: 'fresh', createDate: '2019-01-01', myStuffCreateDate: '2024-03-01' };
  const items: Item[] = [{ title: 'undated' }, old, fresh];
  expect(ItemHelper.sortItemsByCreation(items)).toBe(items);
  expect(items.map(({ title }) => title)).toEqual(['fresh', 'old', 'undated']);
});

test("shows a book's tags as genres and its subcategories as authors", () => {
  expect(ItemHelper.getDisplayDescription(book)).toBe('Books | Fiction, Drama');
  expect(ItemHelper.getDisplayAuthor(book)).toBe('Ann');
  expect(ItemHelper.getDisplayDescription({ categories: ['Shows'] })).toBe('TV Shows');
});

test('includes the title in links to movies and shows once the TV site is active', () => {
  session.setUser({ _id: 'ann' });
  const show = { title: "The Queen's Gambit", thirdPartyId: 550, categories: ['Shows'] };
  expect(ItemHelper.getSharingURL(show)).toMatch(/\/Shows\/550$/);
  jest.spyOn(FeatureManager, 'isActive').mockReturnValue(true);
  expect(ItemHelper.getSharingURL(show)).toMatch(/\/Shows\/The-Queens-Gambit-550$/);
  expect(ItemHelper.getSharingURL(book, true)).toMatch(/\/Books\/312\/ann$/);
});

test.each([
  ['2026-01-05T11:00', true],
  ['2026-01-05T21:59', true],
  ['2026-01-05T22:00', false],
  ['2026-01-06T12:00', false],
])('returns whether a place that opens on Mondays from 11 AM to 10 PM is open at %s', (now, open) => {
  jest.useFakeTimers({ now: new Date(now) });
  const periods = [{ open: { day: 1, time: '1100' }, close: { day: 1, time: '2200' } }];
  expect(ItemHelper.isRestaurantOpen({ opening_hours_periods: periods })).toBe(open);
  expect(ItemHelper.isRestaurantOpen({})).toBeUndefined();
  jest.useRealTimers();
});

test.each([
  ['2026-01-10T23:30', true],
  ['2026-01-11T01:30', true],
  ['2026-01-11T02:30', false],
])('returns whether a place that opens on Saturdays until 2 AM is open at %s', (now, open) => {
  jest.useFakeTimers({ now: new Date(now) });
  const periods = [{ open: { day: 6, time: '1800' }, close: { day: 0, time: '0200' } }];
  expect(ItemHelper.isRestaurantOpen({ opening_hours_periods: periods })).toBe(open);
  jest.useRealTimers();
});
