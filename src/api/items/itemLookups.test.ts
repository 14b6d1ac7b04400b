import { fakeServer, settled } from '@/test/fakeServer';
import { ItemService } from '../ItemService';

test('a film comes with its cast; the film database failing is told beside the film', async () => {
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
])('%s are looked up at %s', async (category, path, reply, found) => {
  const asked = fakeServer(reply);
  const done = jest.fn();
  ItemService.getItemByThirdPartyId(5, category, done);
  await settled();
  expect(asked[0]?.path).toBe(path);
  expect(done).toHaveBeenCalledWith(undefined, found);
});

test('the cast keeps its order, and knows who can be looked up', async () => {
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

test('a page with a query of its own is scraped whole', async () => {
  const asked = fakeServer({ ograph: { ogTitle: 'A', ogImage: { originalImage: 'i.png' } } });
  const done = jest.fn();
  ItemService.scrapeUrl('https://x.example/?a=1&b=2#c', done);
  await settled();
  expect(new URL(asked[0]!.path, 'https://h').searchParams.get('url')).toBe('https://x.example/?a=1&b=2#c');
  expect(done).toHaveBeenCalledWith(undefined, { title: 'A', imageURL: 'i.png' });
});
