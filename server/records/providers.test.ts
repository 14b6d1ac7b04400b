import { as, stopAll } from '../testClient';

afterEach(stopAll);

test('has streaming services for each country, with pictures that can be loaded', async () => {
  const ann = await as('ann');
  const { US, CA } = await ann.get('/api/streamingconfig/US');
  expect(Object.keys(US).slice(0, 3)).toEqual(['netflix', 'starz', 'youtube']);
  expect(CA.crave.card).toBeUndefined();
  const pictures = Object.values<Record<string, string>>({ ...US, ...CA }).flatMap(({ dogear, logo, card }) =>
    [dogear, logo, card].flatMap((picture) => picture ?? []),
  );
  const answers = await Promise.all(
    pictures.map(async (picture) => (await fetch(picture)).headers.get('content-type')),
  );
  expect(new Set(answers)).toEqual(new Set(['image/png', 'image/jpeg']));
  expect((await fetch(`${ann.service.url}/pictures/provider/..%2Findex.ts`)).status).toBe(404);
});
