import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { discoverEvents } from '@/analytics/events/discover';
import type { Band, BandLayout } from '@/api/feeds/BandCall';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { keyEvent } from '@/core/events';
import { FeedbackReport } from '@/core/models/FeedbackReport';
import type { Done, Item } from '@/core/types';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { anyUrl } from '@/test/anyUrl';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { withInvitation } from './AsksBand';
import { Bands } from './Bands';
import { BaseBand } from './BaseBand';
import { GenreBandManager } from './GenreBandManager';
import { retryBands } from './useBand';

const titles = (count: number, from = 0): Item[] =>
  Array.from({ length: count }, (_, at) => ({ _id: `${from + at}`, thirdPartyId: from + at, categories: ['Movies'] }));

/** Mocks the requests for bands. The test answers them through the returned array. */
function held() {
  const asked: { layout: BandLayout; answer: Done<Band> }[] = [];
  jest.spyOn(FeedService, 'getDataForBand').mockImplementation((layout, answer) => void asked.push({ layout, answer }));
  return asked;
}

type Settings = Partial<Parameters<typeof BaseBand<Item>>[0]>;

const draw = (layout: BandLayout, settings: Settings = {}) =>
  render(
    <BaseBand<Item>
      bandLayout={{ title: 'For you', enableShuffle: false, ...layout }}
      BandItem={({ data }) => <Text>card {data._id}</Text>}
      bandItemWidth={100}
      BandPlaceholder={<Text>loading</Text>}
      {...settings}
    />,
    { wrapper: ThemeProvider },
  );
const cards = () => screen.queryAllByText(/^card/).map(({ props }) => [props.children].flat().join(''));

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann', following: ['bob'], contentPreferences: { dismissedItems: { Movies: ['1'] } } });
});
afterEach(() => jest.restoreAllMocks());

test.each<[string, BandLayout, Settings, string[]]>([
  ['hides an item band with too few entries', { type: 'item', data: titles(3) }, {}, []],
  [
    'shows fewer entries if the page allows it',
    { type: 'item', data: titles(2) },
    { defaultMinItemsToShow: 1 },
    ['card 0'],
  ],
  ['shows a single entry in a band of another type', { type: 'events', data: titles(1) }, {}, ['card 0']],
  [
    'shows any number of marketed lists',
    { type: 'list', key: 'discoverBands.MarketingLists', data: titles(2) },
    {},
    ['card 0', 'card 1'],
  ],
  [
    'leaves out the user and people they follow',
    { type: 'user', data: [{ _id: 'ann' }, { _id: 'bob' }, { _id: 'cleo' }] },
    {},
    ['card cleo'],
  ],
])('%s', (_, layout, settings, shown) => {
  draw(layout, settings);
  expect(cards()).toEqual(shown);
});

test("passes all entries to the end card, which doesn't count as content", () => {
  const renderBandEndItem = ({ data }: Band) => <Text>all {data.length}</Text>;
  draw({ type: 'list', data: titles(5) }, { maxItemsToShow: 3, renderBandEndItem });
  expect(cards()).toEqual(['card 0', 'card 1', 'card 2']);
  screen.getByText('all 5');
  const empty = { renderBandEndItem, renderBandEmptyComponent: () => <Text>nothing yet</Text> };
  screen.unmount();
  draw({ type: 'club', data: [] }, empty);
  screen.getByText('nothing yet');
});

test('removes a list that its owner deletes, and restores it if the deletion fails', () => {
  draw({ type: 'list', data: titles(4) });
  let refuse!: () => void;
  act(() => lists.change({ _id: '1' }, { show: { archived: true }, send: (done) => void (refuse = () => done({})) }));
  expect(cards()).toEqual(['card 0', 'card 2', 'card 3']);
  act(() => refuse());
  expect(cards()).toHaveLength(4);
});

test("removes the likes of a muted or blocked member from a group's activity", () => {
  const likes = ['bob', 'cleo'].map((_id, at) => ({ ...titles(1, at)[0]!, sourceUser: { _id } }));
  draw({ type: 'privateGroupActivity', data: likes });
  const report = new FeedbackReport({ user: { _id: 'bob' } });
  act(() => void EventEmitterManager.emit(null, 'PreferenceService.updated', { report, actionType: 'mute_user' }));
  expect(cards()).toEqual(['card 1']);
});

test('shows the newest response after a reload, or the previous content if the reload fails', () => {
  const asked = held();
  draw({ type: 'club', key: 'discoverBands.myClubs', api: anyUrl('/clubs') });
  const loadAnew = () => act(() => EventEmitterManager.emit(null, keyEvent('discoverBands.myClubs')));
  const answer = (at: number, data: object[], error?: object) =>
    act(() => asked[at]!.answer(error, { title: '', enableShuffle: false, data }));
  screen.getByText('loading');
  loadAnew();
  answer(1, titles(1, 7));
  answer(0, titles(2)); // requested before the user left the group
  expect(cards()).toEqual(['card 7']);
  loadAnew();
  screen.getByText('loading');
  answer(2, [], { code: 1 });
  expect(cards()).toEqual(['card 7']);
});

test('reloads the discussions about a title when the user starts one in a group', () => {
  const asked = held();
  draw(Bands.ITEM_DISCUSSIONS('Books', 42));
  act(() => EventEmitterManager.emit(null, keyEvent('discoverBands.communityDiscussions')));
  expect(asked).toHaveLength(2);
});

test('updates the events when the user returns, and shows the old ones in the meantime', () => {
  const asked = held();
  const seen = jest.spyOn(discoverEvents, 'viewedDiscoverBand').mockImplementation(() => {});
  const layout = Bands.EVENTS('Books');
  draw(layout);
  act(() => asked[0]!.answer(null, { ...layout, title: '', data: titles(2) }));
  for (const data of [titles(2), titles(1, 1)]) {
    act(() => EventEmitterManager.emit(null, Constants.APP_EVENTS.RESUME));
    expect([cards(), seen.mock.calls.length]).toEqual([['card 0', 'card 1'], 1]);
    act(() => asked.at(-1)!.answer(null, { ...layout, title: '', data }));
  }
  expect(cards()).toEqual(['card 1']);
});

test('keeps its content when refreshing the page fails, until a retry succeeds', () => {
  const asked = held();
  const layout = { type: 'events', enableShuffle: false, api: anyUrl('/events') };
  const page = (round: number) => (
    <BaseBand<Item>
      bandLayout={{ ...layout }}
      round={round}
      BandItem={({ data }) => <Text>card {data._id}</Text>}
      bandItemWidth={100}
      BandPlaceholder={<Text>loading</Text>}
    />
  );
  const { rerender } = render(page(0), { wrapper: ThemeProvider });
  act(() => asked[0]!.answer(null, { ...layout, title: 'Events', data: titles(1) }));
  rerender(page(1));
  act(() => asked[1]!.answer({ code: 1 }, { title: '', data: [] }));
  expect(cards()).toEqual(['card 0']);
  act(retryBands);
  act(() => asked[2]!.answer(null, { ...layout, title: 'Events', data: titles(1, 5) }));
  expect(cards()).toEqual(['card 5']);
  expect(asked).toHaveLength(3);
});

test("doesn't call a failed band empty, and reloads it when the user retries", () => {
  const asked = held();
  const empty = { renderBandEmptyComponent: () => <Text>nothing yet</Text> };
  const { unmount } = draw({ type: 'events', api: anyUrl('/events') }, empty);
  act(() => asked[0]!.answer({ code: 1 }, { title: '', data: [] }));
  expect([cards(), screen.queryByText('nothing yet')]).toEqual([[], null]);
  act(retryBands);
  act(() => asked[1]!.answer(null, { title: 'Events', data: titles(1) }));
  expect(cards()).toEqual(['card 0']);
  retryBands();
  unmount();
  expect(asked).toHaveLength(2);
});

test('keeps the random order when a list unmounts the band and mounts it again', () => {
  const asked = held();
  const layout = { type: 'events', api: anyUrl('/events'), title: 'For you', enableShuffle: true };
  const showAgain = () => {
    draw(layout, { bandLayout: layout });
    act(() => asked.at(-1)!.answer(null, { ...layout, data: titles(12) }));
    return cards();
  };
  const first = showAgain();
  screen.unmount();
  expect(showAgain()).toEqual(first);
});

test('delivers the genre with the most items to the first band, and nothing to the next user', () => {
  const asked = held();
  const layouts = Bands.GENRE_ITEMS('Books').slice(0, 4);
  expect(layouts[0]).toMatchObject({
    key: 'Books_band_0',
    api: expect.stringContaining('/genre/bundle/books/ann?genre='),
  });
  GenreBandManager.addSubscriptions(layouts, 'Books');
  const sizes = [3, 12, 0, 12];
  asked.slice(-4).forEach(({ answer }, at) => answer(null, { title: `${at}`, data: titles(sizes[at]!) }));
  const title = (slot: number) => GenreBandManager.getFetchedDataForSubscriptionId(`Books_band_${slot}`)?.title;
  expect([0, 1, 2, 3, 4].map(title)).toEqual(['3', '1', '0', '2', undefined]);
  session.end();
  expect(title(0)).toBeUndefined();
});

test("requests the category's URL, and caches the response until the end of the day", () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 1, 10), doNotFake: ['queueMicrotask'] });
  expect(Bands.PICKED_FOR_YOU('TV & Movies')).toMatchObject({
    api: expect.stringMatching(/\/picked\/items\/screenplay\/ann$/),
    cacheToken: { expireDate: new Date(2026, 4, 1, 23, 59, 59).toISOString() },
  });
  expect(Bands.ITEM_DISCUSSIONS('Movies', 5).api).toMatch(/\/list\/movies\/5$/);
  jest.useRealTimers();
});

test.each([
  ['books', 5, 'Latest Book Asks', 2],
  ['screenplay', 2, 'Latest TV & Movie Asks', 1],
  ['podcasts', 0, 'Asks', -1],
])(
  'sets the title of a band of asks about %s and adds an invitation to ask, unless the band is empty',
  (category, count, title, place) => {
    const band = withInvitation({ title: 'Asks', category, data: titles(count) });
    expect(band.title).toBe(title);
    expect(band.data.findIndex((entry) => 'type' in entry)).toBe(place);
    expect(withInvitation(band).data).toHaveLength(band.data.length);
  },
);

test('reports a band and each of its cards once while they stay in view', () => {
  jest.useFakeTimers();
  const band = jest.spyOn(discoverEvents, 'viewedDiscoverBand').mockImplementation(() => {});
  const onBandItemView = jest.fn();
  draw({ type: 'item', key: 'picked', data: titles(4) }, { isWatched: true, onBandItemView });
  const report = (isViewable: boolean) =>
    act(() => {
      EventEmitterManager.emit(null, 'VIEWED_BAND_picked', { isViewable });
      jest.advanceTimersByTime(2000);
    });
  act(() => jest.advanceTimersByTime(500));
  expect(band).not.toHaveBeenCalled();
  report(true);
  report(true);
  expect(band).toHaveBeenCalledTimes(1);
  expect(onBandItemView.mock.calls.map(([{ _id }]) => _id)).toEqual(['0', '2', '3']);
  report(false);
  report(true);
  expect(band).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
