import { ActiveFindService } from '@/api/ActiveFindService';
import type { Item } from '@/core/types';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { LocalSearchStore } from './LocalSearchStore';

type Search = {
  prompt?: string | null;
  filters?: object;
  isTitle?: boolean;
  answer(items: Item[]): void;
  fail(): void;
};
let searches: Search[];

beforeEach(() => {
  searches = [];
  jest.spyOn(ActiveFindService, 'getSearchSuggestions').mockResolvedValue([]);
  jest.spyOn(ActiveFindService, 'getSearchSuggestionsForCategory').mockResolvedValue([]);
  jest
    .spyOn(ActiveFindService, 'intentfulSearch')
    .mockImplementation(
      (prompt, filters, isTitle) =>
        new Promise((answer, reject) =>
          searches.push({ prompt, filters, isTitle, answer, fail: () => reject(new Error('500')) }),
        ),
    );
  StreamingServiceHelper.initializeValuesFromConfig({
    max: { key: 'max', title: 'Max', watchAvailabilityKey: 'HBO Max', aliases: ['Max'] },
  });
});
afterEach(() => jest.restoreAllMocks());

const film = (title: string): Item => ({ title, categories: ['Movies'], thirdPartyId: title });
const settle = () => new Promise(process.nextTick);

/** Selects filters by title and applies them. */
function filter(store: LocalSearchStore, ...titles: string[]) {
  for (const title of titles) {
    const group = store.filterGroups.find(({ filters }) => filters.some((one) => one.title === title))!;
    store.onFilterSelect(
      group.filters.find((one) => one.title === title)!,
      group,
    );
  }
  store.applyPendingFilters();
}

test.each<[string, string[], object]>([
  ['Global', [], {}],
  ['Screenplay', [], { categories: ['Movies', 'Shows'] }],
  ['Screenplay', ['TV', 'Comedy', 'Crime'], { categories: ['Shows'], genres: ['Comedy', 'Crime'] }],
  ['Screenplay', ['Max', 'In Theaters'], { categories: ['Movies', 'Shows'], inTheaters: true }],
  ['Screenplay', ['Max', 'TV', 'Movies'], { categories: ['Movies'], streamingServices: ['HBO Max', 'Max'] }],
  ['Screenplay', ['Comedy', 'Drama', 'Comedy'], { categories: ['Movies', 'Shows'], genres: ['Drama'] }],
  ['Books', [], { categories: ['Books'] }],
])('sends the category and filters of a search: %s, %j', (category, filters, asked) => {
  const store = new LocalSearchStore();
  store.setActiveCategory(category);
  store.search('robots');
  if (filters.length) filter(store, ...filters);
  expect(searches.at(-1)).toMatchObject({ prompt: 'robots', filters: asked });
  expect(searches.at(-1)!.filters).toEqual(asked);
});

test('searches for a title if the text equals a suggested one, ignoring case', () => {
  const store = new LocalSearchStore();
  store.setAutocompleteSuggestions([
    { title: 'Dune', categories: ['Movies'] },
    { title: 'Dune', categories: ['Books'] },
  ]);
  store.search('dune');
  store.search('dune two');
  expect(searches).toMatchObject([{ isTitle: true, filters: { categories: ['Movies', 'Books'] } }, { filters: {} }]);
  expect(searches[1]!.isTitle).toBeFalsy();
});

test('restricts a suggested title to the category and type selected in the filter sheet', () => {
  const store = new LocalSearchStore();
  store.setAutocompleteSuggestions([
    { title: 'Dune', categories: ['Movies'] },
    { title: 'Dune', categories: ['Books'] },
  ]);
  store.search('dune');
  store.setPendingCategory('Books');
  filter(store, 'Fiction');
  expect(searches.at(-1)).toMatchObject({ isTitle: true, filters: { categories: ['Books'] } });
  store.setPendingCategory('Screenplay');
  filter(store, 'TV');
  expect(searches.at(-1)).toMatchObject({ filters: { categories: ['Shows'] } });
});

test('shows only the results of the latest search, and allows retrying it after a failure', async () => {
  const store = new LocalSearchStore();
  const { results } = store;
  store.search('old');
  store.search('new');
  searches[0]!.answer([film('Old')]);
  await settle();
  expect([results.rows, results.busy]).toEqual([[], 'first']);
  searches[1]!.fail();
  await settle();
  expect([!!results.error, results.ended, store.text]).toEqual([true, false, 'new']);
  results.retry();
  searches[2]!.answer([film('New')]);
  await settle();
  expect(results.rows).toMatchObject([{ title: 'New' }]);
});

test('sends no request without text or filters', () => {
  const store = new LocalSearchStore();
  store.search('dune');
  store.clearSearch();
  store.search('  ');
  expect([searches.length, store.hasSearched, store.results.busy]).toEqual([1, false, null]);
});

test("discards filter changes that weren't applied, and keeps the applied filters", () => {
  const store = new LocalSearchStore();
  store.setActiveCategory('Books');
  filter(store, 'Business');
  expect([store.resultsMessage, store.hasPendingFiltersToApply]).toEqual(['Results for Business', false]);
  store.clearPendingFilters();
  expect(store.hasPendingFiltersToApply).toBe(true);
  store.resetPendingFilters();
  expect(store.pendingFilters).toMatchObject([{ title: 'Business' }]);
});

test("doesn't mention streaming services above movies in theaters, because the services don't apply to them", () => {
  const store = new LocalSearchStore();
  store.setActiveCategory('Screenplay');
  filter(store, 'Max', 'In Theaters');
  expect(store.resultsMessage).toBe('Results for In Theaters');
});

test('suggests other prompts when the category changes', async () => {
  const suggest = jest
    .spyOn(ActiveFindService, 'getSearchSuggestions')
    .mockImplementation(async (query, category) => [`${query} in ${category}`]);
  const store = new LocalSearchStore();
  store.search('office');
  await settle();
  store.setActiveCategory('Books');
  await settle();
  store.search('office');
  await settle();
  expect([store.veskSuggestions, suggest.mock.calls.length]).toEqual([['office in Books'], 2]);
});

test('keeps the typed text and searches for it when the category or the filters change', () => {
  const store = new LocalSearchStore();
  store.search('dune');
  store.setText('heist');
  store.setActiveCategory('Screenplay');
  store.setText('robots');
  filter(store, 'Comedy');
  expect(searches.map(({ prompt }) => prompt)).toEqual(['dune', 'heist', 'robots']);
  expect([store.text, store.resultsMessage]).toEqual(['robots', 'Results for robots, Comedy']);
});
