import { as, stopAll } from '../testClient';

afterEach(stopAll);

const HOUR_MS = 3_600_000;

test.each([
  ['New York', 5],
  ['Tokyo', -9],
  ['Los Angeles', 8],
])('moves events to the same time of day in %s, but only once', async (_, behind) => {
  const ann = await as('ann');
  const zone = new Date().getTimezoneOffset() / 60 + behind; // hours behind UTC
  const beat = (hours: number) =>
    ann.post('/api/beats', { eventType: 'loggedIn', payload: { timezoneOffset: hours * 60 } });
  const planned = () => ann.service.world.events.where(({ live, ended }) => !live && !ended);
  const hours = () => planned().map(({ startTime }) => new Date(Date.parse(startTime) - zone * HOUR_MS).getUTCHours());
  const here = planned().map(({ startTime }) => new Date(startTime).getHours());

  await beat(zone);
  expect(hours()).toEqual(here);
  expect(Math.min(...here)).toBeGreaterThan(16);
  expect(planned().filter(({ startTime }) => Date.parse(startTime) < Date.now())).toEqual([]);
  const moved = planned().map(({ startTime }) => startTime);
  await beat(zone + 1);
  expect(planned().map(({ startTime }) => startTime)).toEqual(moved);
});
