import { as, stopAll } from '../testClient';

afterEach(stopAll);

test('a streak counts the days of the place where the user is', async () => {
  const ann = await as('ann');
  const now = jest.spyOn(Date, 'now');
  const useAt = async (time: string, timezoneOffset: number) => {
    now.mockReturnValue(Date.parse(time));
    return (await ann.put('/api/users/streak/books', { timezoneOffset })).result;
  };
  expect(await useAt('2026-03-01T12:00Z', 300)).toEqual({ days: 1, last: '2026-03-01' });
  expect(await useAt('2026-03-02T03:00Z', 300)).toEqual({ days: 1, last: '2026-03-01' });
  expect(await useAt('2026-03-02T06:00Z', 300)).toEqual({ days: 2, last: '2026-03-02' });
  expect(await useAt('2026-03-05T06:00Z', 300)).toEqual({ days: 1, last: '2026-03-05' });
  now.mockRestore();
});
