import { render, screen } from '@testing-library/react-native';
import type { Ask, Item, List } from '@/core/types';
import { FeatureManager } from '@/features/account/FeatureManager';
import { session } from '@/session/session';
import { AskHelper } from './AskHelper';
import { ListHelper } from './ListHelper';

const yesterday = new Date(Date.now() - 86_400_000).toISOString();
const list = (fields: Partial<List>): List => ({ _id: '5d57', title: 'My Top 10: Sci-Fi!', ...fields });
const ask = (fields: Partial<Ask>): Ask => ({ _id: 'a1', askText: 'What now?', categories: ['Books'], ...fields });

beforeEach(() => session.setUser({ _id: 'ann' }));

test.each([
  [['Books'], 'https://www.korvanta.example/'],
  [['TV Shows'], 'https://tv.korvanta.example/'],
])('links to a list of %j on the right site', (categories, site) => {
  jest.spyOn(FeatureManager, 'isActive').mockReturnValue(true);
  expect(ListHelper.getShareUrl({ list: list({ categories }) })).toBe(`${site}list/My-Top-10-Sci-Fi-5d57`);
});

test("sorts the user's own lists by their last update, and others by when the user saved them", () => {
  const own = list({ _id: 'own', owner: 'ann', lastUpdateDate: '2026-02-01' });
  const followed = list({ _id: 'followed', owner: { _id: 'bob' }, createDate: '2020-01-01' });
  const old = list({ _id: 'old', owner: 'bob', createDate: '2021-01-01', lastUpdateDate: yesterday });
  const elsewhere = list({ _id: 'elsewhere', owner: 'bob', createDate: '2019-01-01', savedDate: '2026-01-15' });
  const dates = { followed: yesterday, elsewhere: '2025-01-01' };
  const sorted = ListHelper.sortListsByRecency([old, elsewhere, own, followed], dates);
  expect(sorted.map(({ _id }) => _id)).toEqual(['followed', 'own', 'elsewhere', 'old']);
  expect([own, followed].map((one) => ListHelper.getCategoryAndStateKey({ ...one, categories: ['Movies'] }))).toEqual([
    'Screenplay_created',
    'Screenplay_saved',
  ]);
});

test('removes archived and missing items without replacing the list', () => {
  const lost = null as unknown as Item;
  const cleaned = list({
    items: [{ title: 'a' }, { title: 'b', archived: true }, lost, { title: 'c', archived: false }],
  });
  expect(ListHelper.cleanListData(cleaned)).toBe(cleaned);
  expect(cleaned.items?.map(({ title }) => title)).toEqual(['a', 'c']);
  expect(ListHelper.cleanListData(null)).toBeNull();
});

test("uses the last landscape picture as a list's cover, or else the last picture", () => {
  const items = [{ image: 'a' }, { imageBackdrop: 'b', image: 'c' }, { image: 'd' }];
  expect(ListHelper.getCoverImage(list({ items }))).toBe('b');
  expect(ListHelper.getCoverImage(list({ items: [{ image: 'a' }, { image: 'd' }, {}] }))).toBe('d');
});

test.each([
  [ask({ owner: 'ann' }), "Hi! I'm looking for a Book recommendation. Can you help?"],
  [
    ask({ owner: { _id: 'bob', firstName: 'Bob', lastName: 'Ray' } }),
    'Hi! My friend, Bob Ray is looking for a Book recommendation. Can you help?',
  ],
  [ask({ poll: true }), 'Check this poll out!'],
  [ask({ club: { _id: 'g1', isPrivate: true } }), 'Check out this conversation!'],
])('returns the message for sharing an ask (%#)', (shared, text) => {
  expect(AskHelper.getTextObject(shared).simpleMessage).toBe(text);
});

test('sorts suggestions by likes, and returns none if only their ids are known', () => {
  const liked = (_id: string, likes: number) => ({ _id, likes: Array.from({ length: likes }, () => ({ _id: 'x' })) });
  const suggestions = [liked('2', 2), liked('5a', 5), liked('5b', 5), { _id: '0' }];
  expect(AskHelper.getTopSuggestions(ask({ suggestions })).map(({ _id }) => _id)).toEqual(['5a', '5b', '2', '0']);
  expect(AskHelper.getTopSuggestions(ask({ suggestions: ['1', '2'] }))).toEqual([]);
});

test.each([
  [{}, 1, 'See 1 suggestion'],
  [{ poll: true }, 3, 'See 3 items'],
])('labels the suggestions of an ask with %j: for %d, "%s"', (fields, count, text) => {
  render(AskHelper.getNumSuggestionText(ask(fields), count));
  expect(screen.getByText(text)).toBeTruthy();
});
