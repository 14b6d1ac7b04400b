import { userId } from '../seed/people';
import { as, stopAll } from '../testClient';

afterEach(stopAll);

test('after a block neither of the two finds the other, by a search or to name them', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const handles = (people: { handle: string }[]) => people.map(({ handle }) => handle);
  const found = async (by: typeof ann, name: string) => [
    handles((await by.get(`/api/users/search?q=${name}`)).users),
    handles((await by.get(`/api/users/autocomplete/handles?q=${name}`)).users),
    handles((await by.post('/api/find/People', { options: { searchText: name } })).items),
  ];
  expect(await found(ann, 'ben')).toEqual([['ben'], ['ben'], ['ben']]);
  await ann.get(`/api/users/block/${userId('ben')}/by/${ann.id}`);
  expect(await found(ann, 'ben')).toEqual([[], [], []]);
  expect(await found(ben, 'ann')).toEqual([[], [], []]);
});
