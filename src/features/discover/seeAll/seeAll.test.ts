import { layoutOf } from './BandDeeplink';
import { dayOf, startText } from './eventDays';
import { isTipDue } from './LargeItemViewTip';

afterEach(() => jest.useRealTimers());

test.each([
  ['yesterday and is over', -1, 11, null, undefined],
  ['yesterday but is still on', -1, 23, 'today', '11:00 pm'],
  ['late today', 0, 23, 'today', '11:00 pm'],
  ['at midnight', 1, 0, 'tomorrow', '12:00 am'],
  ['in two days', 2, 0, 'upcoming', 'Thursday at 12:00 AM'],
  ['in a week', 7, 19, 'upcoming', 'May 12th at 7:00 pm'],
])('finds the section for an event, if there is one: it begins %s', (_, days, hour, day, text) => {
  jest.useFakeTimers({ now: new Date(2026, 4, 5, 15) }); // a Tuesday
  const time = (hours: number) => new Date(2026, 4, 5 + days, hour + hours).toISOString();
  const event = { _id: 'e', startTime: time(0), endTime: time(20) };
  expect(dayOf(event)).toBe(day);
  if (day) expect(startText(event, dayOf(event)!)).toBe(text);
});

test.each([
  ['Books', 40, 26, true],
  ['Books', 40, 24, false],
  ['Books', 100, 26, false],
  ['movies', 0, 3, true],
  ['TV & Movies', 0, 3, false],
  ['Books', 40, 'soon', false],
  [undefined, 0, 0, false],
])('decides whether the tip for %s is due after %i likes in session %s: %s', (category, likes, session, isDue) =>
  expect(isTipDue(category, likes, session)).toBe(isDue),
);

test.each([
  ['PickedForYou', 'Movies', 'discoverBands.pickedForYou'],
  ['pickedforyou', 'Podcasts', undefined],
  ['fromuserslikeyou', 'Screenplay', 'discoverBands.fromUsersLikeYou'],
  ['fromuserslikeyou', 'Books', undefined],
  ['blm', 'Podcasts', 'discoverBands.MarketingLists'],
  ['blm', 'People', undefined],
  ['trending', 'Books', undefined],
  ['constructor', 'Books', undefined],
  ['blm', undefined, undefined],
  ['newStreaming', 'Screenplay', undefined],
])('finds the band named %s in the category %s: %s', (name, category, key) =>
  expect(layoutOf(name, category)?.key).toBe(key),
);
