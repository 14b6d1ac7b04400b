import { fork } from 'node:child_process';
import { once } from 'node:events';
import { Agent, request } from 'node:http';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { Report } from './crowdService';
import type { Figure } from './figure';

const CLIENTS = 300;
const ACTION_INTERVAL_MS = 3000;

type Sent = [method: 'GET' | 'POST' | 'PUT', path: string, body?: object];

/** A user at one point in the simulated evening (see `REQUESTS`), and the records that they see. */
interface Moment {
  id: string;
  titles: Report['titles'];
  title: Report['titles'][number];
  list: string;
  ask: string;
  post: string;
}

const FAR_FUTURE = '9999-12-31T00:00:00.000Z';
const OWN_FIELDS =
  '_id,id,title,bookmarked,recommended,archived,doneIt,inProgress,disliked,thirdPartyId,thirdPartyProvider,createDate,doneItDate,lastUpdateDate,actionDate,description,categories,subcategories,image,watchAvailability,latestInsight,rating,totalRatings,averageRating,contentRating,releaseDate,inTheater,tags,firstAirDate,lastAirDate,belongsToLists,myStuffCreateDate,myStuffLastUpdateDate';
const GAMES = ['framequip', 'cinequip', 'streamquip', 'pagequip'];

const get = (...paths: string[]) => paths.map((path): Sent => ['GET', `/api/${path}`]);
const keep = ({ title }: Moment, state: object): Sent[] => [
  ['POST', '/api/items/create/v2', { item: { ...title, ...state } }],
];
const turnCards = ({ titles }: Moment) =>
  get(...titles.map(({ categories, thirdPartyId }) => `items/network/ratings/${categories[0]}/${thirdPartyId}`));

/** Requests that the app sends over the course of an evening, recorded from actual use. */
const REQUESTS: ((moment: Moment) => Sent[])[] = [
  // App startup, and the tabs of Home.
  ({ id }) =>
    get(
      'streamingconfig/US',
      `hashtags/following/user/${id}`,
      `users/${id}/`,
      ...GAMES.map((game) => `games/${game}/my/plays/calendar?startDate=2026-12-01&endDate=2026-12-31`),
      `users/allitems/v2/${id}?fields=${OWN_FIELDS}`,
      `feed/today/v2/Books/${id}?includeMiscCards=1`,
      `feed/today/v2/Screenplay/${id}?includeMiscCards=0`,
      `feed/today/v2/Podcasts/${id}?includeMiscCards=0`,
    ),
  ({ id }) =>
    get(
      'feed/universal/cards',
      'feed/discovery/bundles/screenplay?group=BLM',
      'feed/discovery/bundles/Books?group=BLM',
      'feed/discovery/bundles/Podcasts?group=BLM',
      'feed/discovery/leaving/streaming/lists',
      'feed/discovery/streaming/lists',
      'feed/discovery/consolidated/trending/items',
      'feed/discovery/consolidated/trending/lists',
      'feed/discovery/consolidated/vip/lists',
      `feed/discovery/consolidated/picked/items/${id}`,
    ),
  turnCards,
  turnCards,
  (moment) => keep(moment, { bookmarked: true }),
  // An item's page.
  ({ id, title: { categories, thirdPartyId } }) => [
    ...get(
      ...['discussions/list', 'items/ratings', 'items/featuredon', 'items/fullitem', 'items/all/tips'].map(
        (path) => `${path}/${categories[0]}/${thirdPartyId}`,
      ),
      `items/${categories[0]}/internal/similar/${thirdPartyId}`,
    ),
    ['POST', `/api/users/mynetwork/batch/${id}`, { thirdPartyIds: [thirdPartyId], category: categories[0] }],
  ],
  (moment) => keep(moment, { rating: 4, doneIt: true }),
  turnCards,
  // The Friends tab.
  ({ id }) => get(`feed/v3/following/${id}?itemsBefore=${FAR_FUTURE}&max=10`, 'adverts?unit=friends'),
  ({ post }) => [['PUT', `/api/items/like/${post}`, {}]],
  // The Community tab.
  ({ id }) =>
    get(
      'clubs/my/community/feed/Screenplay',
      `feed/discovery/asks/v2/screenplay/${id}`,
      'adverts?unit=community',
      'feed/discovery/events/upcoming/screenplay',
      'clubs/my/community/join/groups/Screenplay',
      'clubs/my/clubs/screenplay',
      'discussions/my/feed/screenplay',
      'asks/discover/all/genres/Screenplay',
    ),
  ({ list }) => get(`lists/${list}`, `views/${list}`),
  ({ id, list }) => [
    ['PUT', `/api/lists/follow/${list}`, { userId: id }],
    ...get(`users/lists/all/Screenplay?before=${FAR_FUTURE}&limit=15`),
  ],
  ({ list }) => [['POST', `/api/lists/${list}/comment`, { comment: { comment: 'For Sunday!' } }]],
  // The Asks tab.
  ({ id }) =>
    get(
      `feed/discovery/asks/screenplay/${id}?ps=100`,
      `feed/asks/${id}?before=${FAR_FUTURE}&ps=50&category=TV%20%26%20Movies`,
      'asks/discover/all/genres/Screenplay',
    ),
  ({ ask }) => [...get(`asks/${ask}`, `views/${ask}`), ['POST', `/api/connect/ask/${ask}`]],
  ({ ask, title }) => [['POST', `/api/asks/${ask}/suggestions`, { item: title }]],
  ({ id }) => get(`users/${id}/`, `feed/inbox/${id}?feedBefore=${FAR_FUTURE}`),
  () => [
    ...get('gptplugin/suggest/more?q=dune'),
    ['POST', '/api/gptplugin/intentful/search', { filters: {}, prompt: 'dune' }],
  ],
];

/** Sends a request and returns how long its response took. */
function send(url: string, token: string, agent: Agent, [method, path, body]: Sent) {
  const began = performance.now();
  return new Promise<number>((resolve, reject) => {
    const headers = {
      authorization: `Bearer ${token}`,
      'accept-encoding': 'gzip',
      'content-type': 'application/json',
      ...(method !== 'GET' && { 'idempotency-key': `${Math.random()}` }),
    };
    const sent = request(url + path, { method, headers, agent }, (response) => {
      let first = '';
      response.on('data', (part: Buffer) => (first ||= part.toString('latin1', 0, 200)));
      response.on('end', () => {
        if (first.startsWith('{"error"')) reject(new Error(`${method} ${path}: ${first}`));
        else resolve(performance.now() - began);
      });
    });
    sent.on('error', reject).end(body && JSON.stringify(body));
  });
}

const oneOf = <T>(all: T[]) => all[Math.floor(Math.random() * all.length)]!;

function momentOf(id: string, { titles, lists, asks, posts }: Report): Moment {
  const shown = Array.from({ length: 4 }, () => oneOf(titles));
  return { id, titles: shown, title: shown[0]!, list: oneOf(lists), ask: oneOf(asks), post: oneOf(posts) };
}

/**
 * Measures the service while 300 users spend an evening with it. The service contains 1,000 people, 100,000 items and
 * 5,000 lists.
 */
export async function measureEvening(seconds = 20): Promise<Figure[]> {
  // Don't inherit this process's arguments: with `--eval`, the child would run this code again and start another.
  const execArgv = ['--import', require.resolve('tsx'), '--expose-gc'];
  const service = fork(join(__dirname, 'crowdService.ts'), [`${CLIENTS}`], { execArgv });
  const ask = async () => ((await once(service, 'message')) as [Report])[0];
  const told = await ask();
  const times: number[] = [];
  const act = async ({ id, token }: Report['guests'][number], agent: Agent, step: number) => {
    const sent = REQUESTS[step % REQUESTS.length]!(momentOf(id, told));
    await Promise.all(sent.map(async (one) => times.push(await send(told.url, token, agent, one))));
  };
  // Open as many connections as a browser would.
  const agents = told.guests.map(() => new Agent({ keepAlive: true, maxSockets: 6 }));
  try {
    // Warm up the caches of the service.
    for (let step = 0; step < REQUESTS.length; step += 1) await act(told.guests[0]!, agents[0]!, step);
    service.send('memory');
    const before = await ask();

    times.length = 0;
    const end = Date.now() + seconds * 1000;
    await Promise.all(
      told.guests.map(async (guest, at) => {
        // Each user starts at a random place in `REQUESTS`.
        let step = Math.floor(Math.random() * REQUESTS.length);
        await wait(Math.random() * ACTION_INTERVAL_MS);
        for (; Date.now() < end; step += 1) {
          await act(guest, agents[at]!, step);
          await wait(ACTION_INTERVAL_MS * (0.5 + Math.random()));
        }
      }),
    );
    service.send('memory');
    const after = await ask();
    times.sort((a, b) => a - b);
    return [
      {
        name: `Slowest of 100 answers while ${CLIENTS} people use the service`,
        value: times[Math.floor(times.length * 0.99)]!,
        unit: 'ms',
        goal: 300,
      },
      { name: 'Memory that the service gained meanwhile', value: after.memory - before.memory, unit: 'MB', goal: 30 },
    ];
  } finally {
    for (const agent of agents) agent.destroy();
    service.disconnect();
  }
}
