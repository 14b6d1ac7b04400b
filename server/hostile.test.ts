import { readdirSync, readFileSync } from 'node:fs';
import { connect } from 'node:net';
import { join } from 'node:path';
import { io } from 'socket.io-client';
import * as v from 'valibot';
import { WebSocket } from 'ws';
import { sharedRoutes } from '@/api/routes/sharedRoutes';
import { World } from './data/World';
import { openFamilies, signedInFamilies } from './routes';
import { as, start, stopAll, TestClient } from './testClient';

const REQUESTS = 600;
const FRAMES = 400;
const ELSEWHERE = 'http://elsewhere.example';

afterEach(stopAll);

/** A fixed seed, so that failures can be reproduced. */
let state = 20;
function roll(below: number) {
  state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
  return Math.floor((state / 2 ** 32) * below);
}
const oneOf = <T>(all: readonly T[]) => all[roll(all.length)] as T;

const NAMES = ['__proto__', 'constructor', '..', '%', ' ', '0', 'null', 'Movies', '2026-02-30', 'x'.repeat(500)];
const TEXTS = ['', 'A few words', 'words '.repeat(1000), '\u0000', '5', '2026-02-30T10:00:00Z', 'http://[', ...NAMES];
/** An incomplete SDP answer to a voice call. */
const DESCRIPTION = 'v=0\r\no=- 1 2 IN IP4 127.0.0.1\r\ns=-\r\nt=0 0\r\nm=audio 9 UDP/TLS/RTP/SAVPF 96\r\na=mid:7\r\n';
const ODD: unknown[] = [null, true, false, 0, -1, 4, 1e308, [], [null], {}, { toString: 1 }];
let ids: string[] = [];

const value = (): unknown =>
  [oneOf(ODD), oneOf(TEXTS), oneOf(ids), [oneOf(ids), oneOf(ODD)], { _id: oneOf(ids) }][roll(5)];
const filled = (names: string[], inner: () => unknown) => Object.fromEntries(names.map((name) => [name, inner()]));

const sources = readdirSync(join(__dirname, 'routes'), { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.ts'))
  .map((file) => readFileSync(join(__dirname, 'routes', file), 'utf8'));
const read = (source: string, from: string) =>
  [...source.matchAll(new RegExp(`\\b${from}\\.(\\w+)`, 'g'))].map(([, name = '']) => name);

/** The names of all record fields, and of the fields that routes read. */
const FIELDS = [
  ...new World().tables().flatMap(([, { shape }]) => Object.keys((shape as unknown as { entries: object }).entries)),
  ...read(sources.join(), 'sent'),
];

/** Each route with the fields that it reads. Leaves out the one that would delete Ann's account. */
const routes = [...openFamilies, ...signedInFamilies]
  .flatMap((family) => Object.keys(family))
  .filter((name) => name !== 'DELETE deleteUserPath')
  .map((name) => {
    const [method = '', key = ''] = name.split(' ');
    const source = sources.find((text) => text.includes(`'${name}'`)) ?? '';
    const path = key.startsWith('/') ? key : sharedRoutes[key as keyof typeof sharedRoutes].replace(/\?.*/, '');
    return { method, path, body: read(source, 'body'), query: read(source, 'query') };
  });

function requestFor({ method, path, body, query }: (typeof routes)[number]) {
  const named = path.replace(/:\w+/g, () => encodeURIComponent(roll(4) ? oneOf(ids) : oneOf(NAMES)));
  const search = new URLSearchParams(filled(query, () => oneOf([...TEXTS, ...ids])) as Record<string, string>);
  const broken = ['{', 'null', '"x"', '['.repeat(5000) + ']'.repeat(5000), '{"list":{"__proto__":{"title":1}}}'];
  const whole = () => JSON.stringify(filled(body, () => (roll(3) ? filled(FIELDS, value) : value())));
  return { address: `${named}?${search}`, sent: method === 'GET' ? undefined : roll(20) ? whole() : oneOf(broken) };
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const opened = (socket: WebSocket) =>
  new Promise<boolean>((resolve) => socket.on('open', () => resolve(true)).on('error', () => resolve(false)));

test('survives a thousand random requests and frames, without effects on other users', async () => {
  const faults = jest.spyOn(console, 'error').mockImplementation(() => {});
  const service = await start();
  const { world, url, port } = service;
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  ids = [ann.id, ...world.tables().flatMap(([, table]) => [...table.keys()].slice(0, 12))];
  const listener = io(url, { path: '/api/chat/websocket', forceNew: true, transports: ['websocket'] });
  listener.on('auth.request', () => listener.emit('auth.attempt', { authToken: ben.token }));
  await new Promise((resolve) => listener.on('auth.success', () => resolve(null)));

  // Most requests come from the signed-in user. Some have no token, and some come from another site.
  const authorization = `Bearer ${ann.token}`;
  const senders: Record<string, string>[] = [
    { authorization },
    { authorization },
    { authorization },
    {},
    { authorization, origin: ELSEWHERE },
  ];
  const ask = async (at: number) => {
    const route = routes[at % routes.length]!;
    const { address, sent } = requestFor(route);
    const headers: Record<string, string> = { 'content-type': 'application/json', ...oneOf(senders) };
    const response = await fetch(url + address, { method: route.method, headers, body: sent });
    expect(response.status).not.toBe(500);
    if (headers.origin) expect(response.status).toBe(403);
  };
  for (let at = 0; at < REQUESTS; at += 1) await ask(at);

  // Send random frames to voice channels and chats, and invalid upgrade requests.
  const event = world.events.first(({ ended }) => !ended)!;
  await ann.put(`/api/clubs/${event.club}/events/${event._id}/members/me/join`);
  const { token } = await ann.post('/api/chatty/agToken', { channelName: event._id });
  const hub = `${url.replace('http', 'ws')}/hub/?access_token=${token}`;
  expect(await opened(new WebSocket(hub, { origin: ELSEWHERE }))).toBe(false);
  const chat = io(url, { path: '/api/chat/websocket', forceNew: true, transports: ['websocket'] });
  let line = new WebSocket(hub);
  expect(await opened(line)).toBe(true);
  for (let at = 0; at < FRAMES; at += 1) {
    const signal = {
      type: oneOf([1, 1, value()]),
      target: oneOf(['answer', 'renew', value()]),
      arguments: oneOf([[{ sdp: oneOf([value(), DESCRIPTION]) }], value()]),
    };
    line.send(oneOf([JSON.stringify(signal), JSON.stringify(value()), '{', '['.repeat(50_000)]) + '\u001e');
    chat.emit(
      oneOf(['auth.attempt', 'chat.typing', 'odd']),
      oneOf([value(), { authToken: oneOf([ann.token, value()]), chatThread: value() }]),
    );
    if (at % 40 === 0) {
      line.send('x'.repeat(150_000));
      const raw = connect(port, '127.0.0.1').on('error', () => {});
      raw.write(
        `GET ${oneOf(['//', '/hub', '/api/chat/websocket/?EIO=9', 'http://[', '/%'])} HTTP/1.1\r\nhost: x\r\nconnection: upgrade\r\nupgrade: websocket\r\n\r\n`,
      );
      await pause(5);
      raw.destroy();
      line = new WebSocket(hub);
      await opened(line);
    }
  }
  await pause(50);
  line.terminate();
  chat.close();

  expect(faults.mock.calls).toEqual([]);
  const damaged = world
    .tables()
    .flatMap(([name, table]) =>
      table
        .all()
        .flatMap((record) =>
          (v.safeParse(table.shape, record).issues ?? []).map(
            (issue) => `${name}: ${v.getDotPath(issue)?.slice(0, 80)}`,
          ),
        ),
    );
  expect([...new Set(damaged)]).toEqual([]);

  // Other users aren't affected.
  expect(listener.connected).toBe(true);
  listener.close();
  expect((await ben.get(`/api/users/${ben.id}/`)).user).toMatchObject({ handle: 'ben', email: 'ben@korvanta.example' });
  expect((await ben.get('/api/users/search?q=greta')).users[0]).toMatchObject({ handle: 'greta' });
  const fresh = await new TestClient(service).post('/api/users', {
    user: { firstName: 'Zoe', email: 'zoe@example.com', password: 'long enough' },
  });
  expect(fresh.user).toMatchObject({ firstName: 'Zoe', handle: 'zoe' });
});

test('reports a body that is too large instead of closing the connection', async () => {
  const ann = await as('ann');
  const reply = await ann.post('/api/lists', { list: { title: 'x'.repeat(25_000_000) } });
  expect(reply.error?.message).toBe('This is too large to send.');
}, 20_000);
