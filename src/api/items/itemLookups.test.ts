import { fakeServer, settled } from '@/test/fakeServer';
import { ItemService } from '../ItemService';

test('adds the cast to a movie, and passes the movie even if loading the cast fails', async () => {
  const asked = fakeServer({ result: { title: 'Dune' } }, { itemInfo: { imdbCastCrew: { actor: [] } } });
  const done = jest.fn();
  ItemService.getItemByThirdPartyId(5, 'Movies', done);
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/api/movies/v2/5?fields=*', '/api/items/imdbdata/Movies/5']);
  expect(done).toHaveBeenCalledWith(undefined, { title: 'Dune', imdbCastCrew: { actor: [] } });

  fakeServer({ result: { title: 'Dune' } }, { error: { code: 1 } });
  ItemService.getItemByThirdPartyId(5, 'Movies', done);
  await settled();
  expect(done).toHaveBeenLastCalledWith({ code: 1 }, { title: 'Dune' });
});

test.each([
  ['Misc', '/api/items/itemdetails/5', { item: { title: 'x' } }, { title: 'x' }],
  ['Restaurants', '/api/places/5?fields=*', { result: [] }, {}],
])('looks up %s at %s', async (category, path, reply, found) => {
  const asked = fakeServer(reply);
  const done = jest.fn();
  ItemService.getItemByThirdPartyId(5, category, done);
  await settled();
  expect(asked[0]?.path).toBe(path);
  expect(done).toHaveBeenCalledWith(undefined, found);
});

test('keeps the order of the cast and adds known IMDb ids', async () => {
  const actor = [
    { name: 'Ann', imdbId: 'nm1' },
    { name: 'Ann', imdbId: 'nm2' },
  ];
  fakeServer({ imdbCastCrew: { actor }, casts: ['Bob', 'Ann'] });
  expect(await ItemService.getCast('Shows', 5)).toEqual([
    { imdbId: '', name: 'Bob' },
    { imdbId: 'nm2', name: 'Ann', type: 'actor' },
  ]);
});

test('escapes a scraped URL that has a query of its own', async () => {
  const asked = fakeServer({ ograph: { ogTitle: 'A', ogImage: { originalImage: 'i.png' } } });
  const done = jest.fn();
  ItemService.scrapeUrl('https://x.example/?a=1&b=2#c', done);
  await settled();
  expect(new URL(asked[0]!.path, 'https://h').searchParams.get('url')).toBe('https://x.example/?a=1&b=2#c');
  expect(done).toHaveBeenCalledWith(undefined, { title: 'A', imageURL: 'i.png' });
});
