import type { FindOptions } from '@/api/routes/find';
import type { Failure, Item } from '@/core/types';
import { buildRequest, type SearchRules } from './buildRequest';
import { CatalogSearch } from './CatalogSearch';
import { NO_FILTERS, toggleFilter, type Filters } from './filters';

const comedy = { title: 'Comedy', subcategoryKeys: ['Comedy'] };
const drama = { title: 'Drama', subcategoryKeys: ['Drama'] };
const prime = { title: 'Prime Video', watchAvailabilityKey: 'Amazon', aliases: ['Prime'] };
const movies = { title: 'Movies', key: 'Movies', isCategory: true };
const shows = { title: 'TV', key: 'Shows', isCategory: true };
const inTheaters = { title: 'In Theaters', key: 'inTheaters' };
const chosen = (filters: Partial<Filters>): Filters => ({ ...NO_FILTERS, ...filters });
const explore: SearchRules = { browse: 'trending-new', withAliases: true };
const picker: SearchRules = { browse: 'userRecs', narrowsBrowsing: () => true };

test.each<[string, Partial<Filters>, SearchRules, string, FindOptions]>([
  ['', {}, explore, 'Screenplay', { filter: 'trending-new' }],
  ['', {}, picker, 'Screenplay', { filter: 'userRecs' }],
  ['  ', {}, explore, 'Screenplay', { filter: 'trending-new' }],
  ['', { genres: [comedy, drama] }, explore, 'Screenplay', { subcategories: ['Comedy', 'Drama'] }],
  ['dune ', { genres: [comedy] }, explore, 'Screenplay', { searchText: 'dune ' }],
  ['', { services: [prime] }, explore, 'Screenplay', { streamingServices: ['Amazon', 'Prime'] }],
  ['', { services: [prime] }, picker, 'Screenplay', { streamingServices: ['Amazon'] }],
  ['', { services: [prime], types: [inTheaters] }, explore, 'Screenplay', { inTheaters: true }],
  ['', { types: [shows, movies] }, explore, 'Movies', { categoryToggles: ['Shows', 'Movies'] }],
])('builds the request for the text "%s" with the filters %j', (text, filters, rules, category, options) => {
  const question = buildRequest({ category: 'Screenplay', text, filters: chosen(filters) }, rules);
  expect(question).toEqual({ category, options: { filter: 'korvanta-v2', ...options } });
});

const film = (title: string, more: Item = {}): Item => ({ title, categories: ['Movies'], ...more });
const FOUND = [
  film('Both', { subcategories: ['Drama', 'Comedy'] }),
  film('Neither'),
  film('One', { subcategories: ['Drama'], watchAvailability: ['Prime'] }),
  film('Series', { categories: ['Shows'], subcategories: ['Drama'] }),
];

/** Simulates a search screen. Records the displayed results and the requests. */
function screen(rules = explore) {
  const asked: ((error?: Failure | null, items?: Item[]) => void)[] = [];
  const search = new CatalogSearch(rules, (_category, _options, done) => void asked.push(done));
  const shown: unknown[] = [];
  const run = (text: string, filters: Partial<Filters> = {}) =>
    search.run({ category: 'Screenplay', text, filters: chosen(filters) }, (error, finds) =>
      shown.push(error ? 'error' : finds?.items.map(({ title }) => title).join()),
    );
  return { asked, shown, run, search };
}

test('filters the results of a text search locally, best matches first', () => {
  const { asked, shown, run } = screen();
  run('dune');
  asked[0]!(null, FOUND);
  run('dune', { genres: [drama, comedy] });
  run('dune', { services: [prime] });
  run('dune', { types: [shows] });
  run('dune');
  expect(shown).toEqual(['Both,Neither,One,Series', 'Both,One,Series', 'One', 'Series', 'Both,Neither,One,Series']);
  expect(asked).toHaveLength(1);
});

test('ignores streaming services for titles in theaters', () => {
  const { asked, shown, run } = screen();
  run('dune', { services: [prime], types: [inTheaters] });
  asked[0]!(null, FOUND.slice(0, 2));
  expect(shown).toEqual(['Both,Neither']);
});

test('applies a filter that was selected before the response arrived', () => {
  const { asked, shown, run } = screen();
  run('dune');
  run('dune', { types: [shows] });
  asked[0]!(null, FOUND);
  expect([shown, asked.length]).toEqual([['Series'], 1]);
});

test("doesn't treat a filtered response as complete", () => {
  const { asked, shown, run } = screen(picker);
  run('', { genres: [comedy] });
  asked[0]!(null, FOUND.slice(0, 1));
  run('', { genres: [comedy, drama] });
  run('');
  asked[2]!(null, FOUND);
  asked[1]!(null, []);
  run('', { genres: [drama] });
  expect([shown, asked.length]).toEqual([['Both', 'Both,Neither,One,Series', 'Both,One,Series'], 3]);
});

test('requests titles that match the filters if none of the loaded ones does', () => {
  const { asked, shown, run } = screen(picker);
  const netflix = { title: 'Netflix', watchAvailabilityKey: 'Netflix' };
  run('');
  asked[0]!(null, FOUND);
  run('', { genres: [comedy] });
  run('', { genres: [comedy], services: [netflix] });
  asked[1]!(null, [film('Other', { subcategories: ['Comedy'], watchAvailability: ['Netflix'] })]);
  run('', { genres: [comedy], services: [netflix], types: [shows] });
  asked[2]!(null, []);
  expect([shown, asked.length]).toEqual([['Both,Neither,One,Series', 'Both', 'Other', ''], 3]);
});

test('requests all titles that match the filters if only trending ones are loaded', () => {
  const { asked, shown, run } = screen({ ...picker, narrowsBrowsing: () => false });
  run('');
  asked[0]!(null, FOUND);
  run('', { genres: [comedy] });
  asked[1]!(null, [FOUND[0]!, film('Other', { subcategories: ['Comedy'] })]);
  expect(shown).toEqual(['Both,Neither,One,Series', 'Both,Other']);
});

test("allows retrying a failed search, and doesn't call back after the screen has closed", () => {
  const { asked, shown, run, search } = screen();
  run('dune');
  asked[0]!({ code: 1000 });
  run('dune');
  search.reset();
  asked[1]!(null, FOUND);
  expect([shown, asked.length]).toEqual([['error'], 2]);
});

test('removes a filter when it is selected again', () => {
  const once = toggleFilter(NO_FILTERS, 'genres', comedy);
  expect(toggleFilter(toggleFilter(once, 'genres', drama), 'genres', comedy)).toEqual(chosen({ genres: [drama] }));
});
