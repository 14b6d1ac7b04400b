import type { Item } from '@/core/types';
import { ItemStore } from '@/features/items/ItemStore';
import type { RootStore } from '@/features/stores/RootStore';
import { DefaultStreamingConfig } from '@/features/tv/DefaultStreamingConfig';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { fakeServer } from '@/test/fakeServer';
import { SavesFilterStore } from './SavesFilterStore';

const itemStore = new ItemStore();
const store = new SavesFilterStore({ itemStore } as RootStore);
Object.assign(itemStore, { rootStore: { savesFilterStore: store } });

const film = (title: string, fields: Item): Item => ({
  title,
  thirdPartyId: title,
  categories: ['Movies'],
  createDate: '2024-01-01T12:00:00Z',
  ...fields,
});
const FILMS = [
  film('Arrival', {
    doneIt: true,
    doneItDate: '2024-06-01T12:00:00Z',
    rating: 5,
    totalRatings: 20,
    subcategories: ['Drama', 'Sci-Fi & Fantasy'],
    watchAvailability: ['netflix', 'Nobody knows this one'],
    contentRating: 'PG-13',
  }),
  film('Airplane!', {
    doneIt: true,
    doneItDate: '2023-06-01T12:00:00Z',
    rating: 1,
    totalRatings: 300,
    subcategories: ['Comedy'],
    watchAvailability: ['hulu'],
    contentRating: 'PG',
  }),
  film('alone', { doneIt: true, doneItDate: 'never', subcategories: ['Drama'], contentRating: 'NR', rating: null }),
  film('Severance', {
    bookmarked: true,
    categories: ['Shows'],
    subcategories: ['Drama'],
    watchAvailability: ['Amazon'],
    inTheater: true,
  }),
  film('Emma', { bookmarked: true, categories: ['Books'], tags: ['Romance'], subcategories: ['Drama'] }),
];

beforeAll(() => {
  StreamingServiceHelper.initializeValuesFromConfig({ ...DefaultStreamingConfig() } as never);
});
beforeEach(() => {
  store.reset();
  itemStore.reset();
  itemStore.populateItemMap(FILMS);
});

const titles = (items: readonly Item[]) => items.map(({ title }) => title).sort();
const offered = (id: string) =>
  store.itemFilters
    .find((group) => group.id === id)
    ?.filters.map((one) => (one.disabled ? `(${one.title})` : one.title));
const choose = (...filters: [group: string, value: string][]) => {
  for (const [group, value] of filters) store.onFilterSelect(value, group);
  store.applyPendingFilters();
};

test('offers a list’s filters in display order, and disables fixed values that no item has', () => {
  store.assembleItemFiltersForCategory('TV & Movies', 'doneIt');
  expect(store.itemFilters.map(({ title }) => title)).toEqual([
    'Year Watched',
    'Genre',
    'Your Rating',
    'Streaming Service',
    'Age Rating',
    'Type',
  ]);
  expect(offered('yearCompleted')).toEqual(['2024', '2023']);
  expect(offered('genres')).toEqual(['Comedy', 'Drama', 'Science Fiction']);
  expect(offered('myRating')).toEqual(['5 stars', '(4 stars)', '(3 stars)', '(2 stars)', '1 stars', 'Unrated']);
  expect(offered('streamingService')).toEqual(['Netflix', 'Hulu']);
  expect(offered('ageRating')).toEqual(['PG', 'PG-13', 'Not rated']);
  expect(offered('screenplayCategory')).toEqual(['(Show)', 'Movie', '(In theaters only)']);

  store.assembleItemFiltersForCategory('Books');
  expect(store.itemFilters.map(({ id }) => id)).toEqual(['genres', 'status', 'myRating']);
  expect(offered('genres')).toEqual(['Romance']);
  expect(offered('status')).toEqual(['Want to Read', '(Now Reading)', '(✓ Read)']);
});

test.each<[string, [string, string][], string[]]>([
  [
    'accepts any of the selected values of a group',
    [
      ['genres', 'Drama'],
      ['genres', 'Comedy'],
    ],
    ['Airplane!', 'Arrival', 'alone'],
  ],
  [
    'requires a match in every group',
    [
      ['genres', 'Drama'],
      ['genres', 'Comedy'],
      ['streamingService', 'Netflix'],
    ],
    ['Arrival'],
  ],
  ['finds items without a rating as unrated', [['myRating', 'unrated']], ['alone']],
  [
    'keeps only the latest selected type',
    [
      ['screenplayCategory', 'Movies'],
      ['screenplayCategory', 'Shows'],
    ],
    [],
  ],
  [
    'deselects a filter when it is pressed again',
    [
      ['genres', 'Drama'],
      ['genres', 'Drama'],
    ],
    [],
  ],
])('%s', (_, filters, expected) => {
  store.assembleItemFiltersForCategory('Screenplay', 'doneIt');
  choose(...filters);
  expect(titles(store.filteredItems)).toEqual(expected);
});

test('enables Apply only if the selection has changed, and updates filtered lists when items change', () => {
  store.assembleItemFiltersForCategory('Screenplay', 'doneIt');
  store.onFilterSelect('Drama', 'genres');
  expect([store.hasPendingFiltersToApply, store.hasAppliedFilters]).toEqual([true, false]);
  store.applyPendingFilters();
  expect([store.hasPendingFiltersToApply, store.numActiveFilters]).toEqual([false, 1]);
  for (const group of ['Comedy', 'Comedy']) store.onFilterSelect(group, 'genres');
  expect(store.hasPendingFiltersToApply).toBe(false);

  itemStore.addItemToMap({ ...FILMS[3]!, bookmarked: false, doneIt: true, doneItDate: '2025-01-01T12:00:00Z' });
  itemStore.addItemToMap({ ...FILMS[2]!, subcategories: ['War'] });
  expect(titles(store.filteredItems)).toEqual(['Arrival', 'Severance']);
  expect(offered('yearCompleted')).toEqual(['2025', '2024', '2023']);
  store.clearAllFilters();
  expect([store.filteredItems, store.hasAppliedFilters]).toEqual([[], false]);
});

test.each([
  ['actionDate', 'desc', ['Arrival', 'Airplane!', 'alone']],
  ['title', 'asc', ['Airplane!', 'Arrival', 'alone']],
  ['rating', 'asc', ['Airplane!', 'Arrival', 'alone']],
  ['rating', 'desc', ['Arrival', 'Airplane!', 'alone']],
  ['totalRecommendations', 'asc', ['Arrival', 'Airplane!', 'alone']],
] as const)('sorts by %s (%s) and removes duplicates', (sortByField, direction, expected) => {
  store.confirmSortOptions({ title: '', sortByField }, direction);
  const items = itemStore.getItemsForCategoryAndAction('Movies', 'doneIt');
  expect(store.applySortToItems([...items, ...items], 'doneIt').map(({ title }) => title)).toEqual(expected);
});

test('sorts a title saved from a live list by all of its ratings, not by those in the list', () => {
  fakeServer({ item: {} });
  itemStore.bookmark(film('Amélie', { totalRatings: 701, totalRecommendations: 2 }));
  store.confirmSortOptions({ title: '', sortByField: 'totalRecommendations' }, 'desc');
  const items = itemStore.items.filter(({ totalRatings }) => totalRatings);
  expect(store.applySortToItems(items).map(({ title }) => title)).toEqual(['Amélie', 'Airplane!', 'Arrival']);
});

test.each([
  ['  arival ', ['Arrival']],
  ['comedy', ['Airplane!']],
  ['netflix', ['Arrival']],
  ['amazon prime video', ['Severance']],
  ['romance', ['Emma']],
  ['comedy movies', ['Airplane!']],
  ['emma book', ['Emma']],
  ['airplane!', ['Airplane!']],
  ['!drama', ['Arrival', 'Emma', 'Severance', 'alone']],
  ['|', []],
  ['', []],
])('searches titles, categories, genres, tags and services for "%s"', async (text, expected) => {
  store.setupSearchIfNeeded();
  await store.search(text);
  expect(titles(store.searchResults)).toEqual(expected);
});

test("finds places that are only in lists, because they can't be saved any other way", async () => {
  const [place, film] = [
    { thirdPartyId: 'p', title: 'Kome Stand', categories: ['Restaurants'], belongsToLists: ['l'] },
    { thirdPartyId: 'f', title: 'Kome, the film', categories: ['Movies'], belongsToLists: ['l'] },
  ];
  itemStore.batchAddItemsToMap([place, film]);
  store.setupSearchIfNeeded();
  await store.search('kome');
  expect(titles(store.searchResults)).toEqual(['Kome Stand']);
  itemStore.addItemToMap({ ...place, belongsToLists: [] });
  expect(store.searchResults).toEqual([]);
});

test('keeps only the results of the latest search, without removed items', async () => {
  await store.search('Arrival');
  expect(store.searchResults).toEqual([]);
  store.setupSearchIfNeeded();
  await Promise.all([store.search('Emma'), store.search('drama')]);
  itemStore.populateItemMap(FILMS.slice(1));
  expect(titles(store.searchResults)).toEqual(['Emma', 'Severance', 'alone']);
  await store.search('Arrival');
  expect(store.searchResults).toEqual([]);
  store.reset();
  expect([store.searchResults, store.dezuInitialized]).toEqual([[], false]);
});
