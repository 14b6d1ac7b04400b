import { startAnalytics } from '@/core/analytics';
import type { Item } from '@/core/types';
import { MixpanelTracking } from '@/index/MixpanelTracking';
import { TrackingHelper } from '@/index/TrackingHelper';
import { probe } from '@/platform/probe';
import { focus } from '@/session/focus';
import { session } from '@/session/session';
import { feedEvents } from './feeds';
import { groupEvents } from './groups';
import { itemEvents } from './items';
import { linkEvents } from './links';
import { listEvents } from './lists';
import { onboardingEvents } from './onboarding';
import { RatingTracking } from './RatingTracking';
import { searchEvents } from './search';
import { sharingEvents } from './sharing';

jest.useFakeTimers(); // some events are sent with a delay

const ann = { _id: 'ann', handle: 'ann', status: 'VIP' };
const dune: Item = { thirdPartyId: 7, title: 'Dune', categories: ['Books'], subcategories: ['Frank Herbert'] };
const club = { _id: 'g1', name: 'Readers' };

beforeAll(() => startAnalytics('token'));
beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'me', handle: 'me' });
  focus.tab = 'Community';
  probe.log.length = 0;
});

const names = () => probe.log.filter(({ call }) => ['track', 'event'].includes(call)).map(({ args }) => args[0]);
const props = (name: string) =>
  probe.log.find(({ door, args }) => door === 'product' && args[0] === name)?.args[1] as Record<string, unknown>;

test('never throws, whatever the arguments', () => {
  const tables = [TrackingHelper, ...Object.values(MixpanelTracking)] as Record<string, (about?: unknown) => void>[];
  const makesOnly = /^_?(get|construct|itemHasTip|test|set|replace|clean|round)/; // these return properties and send nothing
  const reports = tables.flatMap((table) => Object.entries(table)).filter(([name]) => !makesOnly.test(name));
  expect(reports.length).toBeGreaterThan(400);
  for (const [, report] of reports)
    for (const given of [undefined, null, {}, 7, { item: 7, list: 7, club: 7 }]) report(given);
});

test.each<[string, () => void, unknown[]]>([
  [
    'a save on Today',
    () => itemEvents.savedItem({ item: dune, origin: 'Today' }),
    ['Saved An Experience', 'fb_mobile_purchase', 'Saved an experience'],
  ],
  [
    'three stars for a book',
    () => RatingTracking.ratedAnItem({ item: dune, rating: 3 }),
    ['Rated an Item', 'Read An Experience', 'Read an experience', 'fb_mobile_purchase'],
  ],
  [
    'a list created from a suggested one',
    () => listEvents.createdNewList({ list: { title: 'L' }, spark: { tag: 'Noir', categories: ['Shows'] } }),
    ['Created New List', 'Created List', 'Created new list', 'Claimed auto-list'],
  ],
  [
    'a shared ask with an item',
    () => sharingEvents.rsTouchedPrimaryCTA({ ask: { askText: '?' }, item: dune, extraProps: { club } }),
    ['Rich Share Primary CTA', 'Shared An Ask', 'Share'],
  ],
  ['a row of an unknown kind', () => feedEvents.viewedCardType({ item: {}, type: 'constructor' }), []],
])('sends the right events in the right order: %s', (_, report, told) => {
  report();
  expect(names()).toEqual(told);
});

test('reports an unlocked category to the marketing service under the name that the app displays', () => {
  onboardingEvents.onboardingCategoryUnlocked({ category: 'TV & Movies' });
  onboardingEvents.categoryUnlocked({ category: 'Books' });
  const unlocked = probe.log.filter(({ args }) => args[0] === 'unlockedCategories').map(({ args }) => args[1]);
  expect(unlocked).toEqual(['TV & Movies', 'Books']);
});

test('reports a link once if the app opens it again with its scheme', () => {
  linkEvents.trackAppLink({ url: 'saves/Books' });
  linkEvents.trackAppLink({ url: 'korvanta://saves/Books' });
  jest.runAllTimers();
  linkEvents.trackAppLink({ url: 'saves/Books' });
  expect(names()).toEqual(['Open App Link', 'Open App Link']);
});

test('reports a book in search results without the user who posted it, together with its shop button', () => {
  itemEvents.viewedItemCard({ item: { ...dune, sourceUser: ann }, origin: 'Explore', Category: 'Mine' });
  expect(names()).toEqual(['Viewed Item Card', 'Buy Books - Did Show Buy Now Button']);
  expect(props('Viewed Item Card')).toMatchObject({ Title: 'Dune', Category: 'Mine', Location: 'Explore' });
  expect(JSON.stringify(props('Viewed Item Card'))).not.toContain('Author ');
});

test('reports group events under the main tab from which the user opened the group', () => {
  groupEvents.joinedClub({ club, origin: { origin: 'Nudge Modal | Readers', 'Is Group Member': true } });
  expect(props('Joined a Group')).toMatchObject({
    Location: 'Community',
    Sublocation: 'Nudge Modal',
    Page: 'Readers',
    'Is Group Member': true,
    'Group Title': 'Readers',
  });
});

test('reports the page even if the origin has no sublocation', () => {
  groupEvents.trackDidUserCreateGroup({ club, origin: 'Friends | x | Groups' });
  expect(props('Group Created')).toMatchObject({ Location: 'Community', Sublocation: 'Friends', Page: 'Groups' });
});

test('names the category of a search for movies and shows', () => {
  searchEvents.executedSearch({ categoryData: ['Shows', 'Movies'], query: 'noir' });
  searchEvents.resolvedSearch({ categoryData: ['Shows', 'Movies'], query: 'noir', items: [dune] });
  expect(props('Search Executed')).toMatchObject({ Category: 'TV & Movies', 'Set Smart Filter': false });
  expect(props('Search Resolved')).toMatchObject({ Category: 'TV Shows', 'Had Results': true, 'Number of Lists': 0 });
});

test("sends an event without the part whose properties can't be computed", () => {
  const odd = { ...dune, comments: 'none' } as unknown as Item;
  itemEvents.tippedOnItem({ item: odd, origin: 'Home', addTipContext: true });
  expect(props('Added a Comment To Item')).toMatchObject({ 'User Id': 'me' });
});

test.each([
  [{ currentTime: 6.6, length: 6.6 }, 7, 100],
  [{ lastSeek: 30.2, currentTime: 95.4, length: 120.6 }, 65, 54],
  [{ lastSeek: 5, currentTime: 2, length: 7 }, 0, 0],
])('reports how much of a trailer was watched: %o', (view, played, percent) => {
  MixpanelTracking.VideoPlayerTracking.trackVideoViewTime(view);
  expect(props('Viewed Video')).toMatchObject({ played, percent });
});
