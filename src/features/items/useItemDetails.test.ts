import { act, renderHook } from '@testing-library/react-native';
import { fakeServer, settled } from '@/test/fakeServer';
import { useItemDetails } from './useItemDetails';

type Params = NonNullable<Parameters<typeof useItemDetails>[0]>;

async function open(params: Params, ...replies: Parameters<typeof fakeServer>) {
  const asked = fakeServer(...replies);
  const { result } = renderHook(() => useItemDetails(params));
  await act(settled);
  return { page: result.current, paths: asked.map(({ path }) => path) };
}

const dune = { thirdPartyId: 7, categories: ['Movies'], title: 'Dune', subcategories: ['Drama'], tags: ['Sand'] };

test('loads a title by id and category, and requests the cast only for movies and shows', async () => {
  const book = { title: 'Emma', categories: ['Books'], tags: ['Classics'], thirdPartyId: 'b1' };
  const ben = { _id: 'ben' };
  const { page, paths } = await open(
    { type: 'books', thirdPartyId: 'b1' },
    { item: book },
    { network: { b1: [ben] } },
    { result: {} },
  );
  expect(paths).toEqual([
    '/api/items/fullitem/Books/b1',
    expect.stringContaining('/api/users/mynetwork/batch'),
    '/api/items/network/ratings/Books/b1',
  ]);
  expect(page).toMatchObject({ category: 'Books', isThere: true, item: book, recommendedBy: [ben], ratings: [] });

  // An empty list of categories must not replace the category from the link.
  const { page: bare } = await open(
    { type: 'shows', thirdPartyId: 9 },
    { item: { title: 'The Wire', categories: [] } },
  );
  expect(bare.item.categories).toEqual(['Shows']);
});

test('requests the ratings without waiting for the catalog, so that they don’t appear after the rest', async () => {
  const { paths } = await open({ item: dune }, new Promise<object>(() => {}), {});
  expect(paths).toContain('/api/items/network/ratings/Movies/7');
});

test('merges the catalog’s record into the previous screen’s, but keeps the known genres', async () => {
  const full = { ...dune, title: 'Dune: Part One', subcategories: ['Epic'], tags: [] };
  // `type` can be a provider's name instead of a category.
  const { page, paths } = await open({ item: dune, type: 'TMDB' }, { item: full });
  expect(paths[0]).toBe('/api/items/fullitem/Movies/7');
  expect(page.item).toMatchObject({ title: 'Dune: Part One', subcategories: ['Drama'], tags: ['Sand'] });
  const { page: other } = await open({ item: { ...dune, subcategories: undefined } }, { item: full });
  expect(other.item.subcategories).toEqual(['Epic']);
});

test('falls back to the previous screen’s record if the catalog fails, and returns an error if there is none', async () => {
  const refused = { error: { message: 'Not now.' } };
  const small = { ...dune, categories: ['movies'] };
  const { page, paths } = await open({ item: small }, refused, refused, { casts: [] }, { result: {} });
  expect(paths.slice(0, 2)).toEqual(['/api/items/fullitem/Movies/7', '/api/items/fullitem/movies/7']);
  expect(page).toMatchObject({ isThere: true, hasLoaded: true, item: small, ratings: [] });

  expect((await open({ type: 'movies', thirdPartyId: 8 }, refused)).page).toMatchObject({
    isThere: false,
    error: { message: 'Not now.' },
  });
  // Without an id, nothing can be requested.
  expect((await open({ item: { title: 'My own' } })).page).toMatchObject({ isThere: true, hasLoaded: true });
  expect((await open({})).page).toMatchObject({ isThere: false, hasLoaded: true });
});
