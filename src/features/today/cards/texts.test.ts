import { session } from '@/session/session';
import { askTimer } from './ask/timeLeft';
import { countOf } from './list/ListPanel';
import { endsIn, ratingsLine, someVoters } from './liveList/liveListFigures';
import { favoritesList } from './productSets/useTodayPickMoreActions';
import { runsOf } from './promo/PromoPanel';
import { unlockTexts } from './unlock/unlockTexts';

const HOUR = 3_600_000;
const now = Date.parse('2026-05-01T12:00:00.000Z');
const ago = (hours: number) => new Date(now - hours * HOUR).toISOString();

test.each([
  ['just over an hour old', { createDate: ago(1.5) }, ' LIVE ASK 6D 22H Left'],
  ['in its last hour', { createDate: ago(7 * 24 - 0.7) }, ' LIVE ASK 0D 0H Left'],
  ['a week old', { createDate: ago(7 * 24) }, 'ASK CLOSED'],
  ['closed by its owner', { createDate: ago(1), open: false }, 'ASK CLOSED'],
  ['old but in a private group', { createDate: ago(999), club: { _id: 'c', isPrivate: true } }, ' LIVE ASK '],
  ['old but never closes', { createDate: ago(999), _id: '5e31d040a24af70033d4dcb6' }, ' LIVE ASK '],
])('shows the badge of an ask that is %s', (_, ask, badge) => {
  const { label, left } = askTimer(ask, now);
  expect(label + left).toBe(badge);
});

test.each([
  [-0.8, ''],
  [-23.99, 'ENDS IN 0D 23H'],
  [-53.5, 'ENDS IN 2D 5H'],
  [1, ''],
])('returns the label of a live list (hours since its end: %d): "%s"', (hours, pill) =>
  expect(endsIn(ago(hours), now)).toBe(pill),
);

test.each([
  ['1 Movie or Show', { itemsCount: 1, categories: ['Movies', 'Shows'] }],
  ['2 Podcasts', { items: [{ _id: 'a' }, { _id: 'b' }], categories: ['Podcasts'] }],
])('counts "%s" in a list', (text, list) => {
  const { count, things } = countOf(list);
  expect(`${count} ${things}`).toBe(text);
});

test('sums the ratings of all items, but lists each person only once and leaves out publishers', () => {
  const [ann, ben, press] = [{ _id: 'ann' }, { _id: 'ben' }, { _id: 'press', status: 'PUBLISHER' }];
  const items = [
    { thirdPartyId: 1, totalRecommendations: 1, userLikes: [ann, press] },
    { thirdPartyId: 1, userLikes: [ben, ann] },
  ];
  expect(ratingsLine(items, 1)).toBe('1 Rating From\n1 Person So Far!');
  expect(ratingsLine([])).toBe('0 Ratings From\n0 People So Far!');
  expect([...someVoters(items)].sort((one, other) => one._id.localeCompare(other._id))).toEqual([ann, ben]);
});

test.each([
  [{ category: 'Screenplay', categories: ['Movies', 'Shows'] }, 'Shows', 'TV & Movies', 'Movies'],
  [{ category: 'screenplay' }, 'Shows', 'TV & Movies', 'TV & Movies'],
  [{ categories: ['Books'] }, 'Books', 'Books', 'Books'],
  [{ category: 'Places' }, 'Places', 'Places', 'Places'],
])('returns the text and parameters for unlocking %j', (card, category, picker, genres) =>
  expect(unlockTexts(card)).toMatchObject({ category, picker, genres }),
);

test.each([
  ['Two tickets, **two very large popcorns**.', ['Two tickets, ', '**two very large popcorns**', '.']],
  ['*One* night _only_', ['', '*One*', ' night ', '_only_', '']],
  ['5 * 3 * 2 at a_b_c', ['5 * 3 * 2 at a_b_c']],
])('splits the text of an ad into plain and emphasized parts: %s', (text, runs) => expect(runsOf(text)).toEqual(runs));

test('returns generic text for other categories', () =>
  expect(unlockTexts({ category: 'Places' })).toMatchObject({
    title: 'Want\nPersonal\nPlace Picks Too?',
    description: 'Tell us some of your favorite places so we can give you daily suggestions!',
  }));

test.each([
  ['Books', 'romance', 'My Favorite romance books', ['Books']],
  ['Movies', undefined, 'My Favorite shows and movies', ['Shows', 'Movies']],
])('generates a title for a list of picked %s with the tag %s', (category, tag, title, categories) => {
  session.setUser({ _id: 'ann' });
  expect(favoritesList([{ categories: [category] }], tag)).toMatchObject({ title, categories, owner: 'ann' });
});
