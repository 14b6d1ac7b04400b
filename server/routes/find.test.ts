import { as, stopAll } from '../testClient';

afterEach(stopAll);

test.each([
  ['horror', ['Black cinema, now', 'Behind the camera']],
  ['#workplace_comedy', ['Joy comes first']],
  ['opera', undefined],
])('the theme "%s" brings the lists %j', async (tag, titles) => {
  const { slots } = await (await as('ann')).post('/api/find/slots/by/tag/Screenplay', { tags: [tag] });
  expect(slots[0]?.stackedLists.map(({ title }: { title: string }) => title)).toEqual(titles);
});
