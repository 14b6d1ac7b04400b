import { lists as records } from '@/records/tables';
import { session } from '@/session/session';
import type { FindResults } from '../core/CatalogSearch';
import { NO_FILTERS } from '../core/filters';
import { rowsOf, withoutGone } from './rowsOf';

const film = (title: string, more = {}) => ({ title, thirdPartyId: title, categories: ['Movies'], ...more });
const found = (more: Partial<FindResults>): FindResults => ({ items: [], lists: [], asks: [], hashtags: [], ...more });
const wish = (text: string, category = 'Screenplay') => ({ text, category, filters: NO_FILTERS });
const asks = [{ _id: 'a' }];
const lists = [{ _id: 'l' }, { _id: 'm' }, { _id: 'n' }];
const keys = (finds: Partial<FindResults>, text: string, category?: string) =>
  rowsOf(found(finds), wish(text, category), 'TV & Movies').map(({ key }) => key);

test.each<[string, Partial<FindResults>, string, string[]]>([
  [
    'places asks and lists before items',
    { items: [film('Dune')], lists, asks },
    'du',
    ['asks', 'lists', 'Movies_Dune'],
  ],
  [
    'places an exact match before asks and lists',
    { items: [film('Dune', { exactMatch: true }), film('Dune 2')], lists, asks },
    'dune',
    ['Movies_Dune', 'asks', 'lists', 'Movies_Dune 2'],
  ],
  [
    'places tags first',
    { items: [film('Dune')], hashtags: [{ _id: 't', name: 'dune' }] },
    'dune',
    ['#dune', 'Movies_Dune'],
  ],
  ['adds a heading above trending items', { items: [film('Dune')], lists }, '', ['lists', 'title', 'Movies_Dune']],
  [
    'includes items without a category and editorial cards, and skips cards that can’t be rendered',
    {
      items: [
        { title: 'Odd', thirdPartyId: 1 },
        { _id: 'c', rowType: 'stacked_list', wrappedStackedLists: {} } as object,
        { _id: 'd', rowType: 'of a later year' } as object,
        { _id: 'e', rowType: 'list' } as object,
      ],
    },
    'odd',
    ['Misc_1', 'stacked_list c'],
  ],
])('%s', (_, finds, text, expected) => {
  expect(keys(finds, text)).toEqual(expected);
});

test('labels the link to all lists with their number and the search text', () => {
  const title = (text: string, filters = NO_FILTERS) =>
    rowsOf(found({ lists }), { ...wish(text), filters }, 'TV & Movies').map((row) => 'title' in row && row.title)[0];
  expect([
    title(''),
    title('dune'),
    title('', { ...NO_FILTERS, genres: [{ title: 'x', subcategoryKeys: [] }] }),
  ]).toEqual(['3 trending lists', '3 lists matching dune', '3 lists matching your filters']);
});

test("leaves out deleted lists and blocked people's lists and asks, and counts the rest", () => {
  session.setUser({ _id: 'ann', blockedUsers: ['dov'] });
  records.upsert({ _id: 'm', archived: true });
  const rows = rowsOf(
    found({
      lists: [...lists, { _id: 'o', owner: 'dov' }],
      asks: [{ _id: 'a', owner: { _id: 'dov' } }],
      items: [{ _id: 'c', rowType: 'list', wrappedList: { list: { _id: 'p', owner: 'dov' } } } as object],
    }),
    wish('dune'),
    'TV & Movies',
  );
  expect(withoutGone(rows)).toEqual([
    { kind: 'lists', key: 'lists', lists: [{ _id: 'l' }, { _id: 'n' }], title: '2 lists matching dune' },
  ]);
});
