import { unanswered } from './unanswered';

/** Endpoints for which the app has a function that it never calls. */
const WITHOUT_CALLER = [
  '/api/elf/opentable/find', // a restaurant's booking page
  '/api/elf/share/game/:game/:user/:date', // a picture of a game's result
  '/api/elf/url/search', // web search
  '/api/items/faves/vote', // the vote for a list of favorites
  '/api/rtc/token', // an earlier voice service
  '/api/rtc/token/:acsId',
];

test('has a handler for every request that the app sends', () => {
  expect(unanswered().filter((path) => !WITHOUT_CALLER.includes(path))).toEqual([]);
});
