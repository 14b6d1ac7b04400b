import { createServer } from 'node:net';
import { networkInterfaces } from 'node:os';
import { WebSocket } from 'ws';
import { startTelevision } from '../../tools/television/television';
import * as tries from '../accounts/Tries';
import { as, start, stopAll } from '../testClient';

afterAll(stopAll);

const channel = `kv-${process.pid}`;

interface Said {
  say: string;
  [field: string]: unknown;
}

async function visit(url: string, token: string, headers?: Record<string, string>) {
  const said: Said[] = [];
  const page = new WebSocket(`${url.replace('http', 'ws')}/lan`, { headers });
  page.on('message', (data) => said.push(JSON.parse(String(data)) as Said));
  const ended = new Promise<'closed'>((end) => page.on('close', () => end('closed')).on('error', () => end('closed')));
  await Promise.race([new Promise((open) => page.on('open', open)), ended]);
  const say = (frame: unknown) => page.readyState === page.OPEN && page.send(JSON.stringify(frame));
  say({ do: 'enter', token });
  const hear = async (name: string) => {
    for (let tries = 0; tries < 200; tries++) {
      const found = said.find((one) => one.say === name);
      if (found) return said.splice(said.indexOf(found), 1)[0]!;
      await new Promise((next) => setTimeout(next, 25));
    }
    throw new Error(`never said ${name}: ${JSON.stringify(said)}`);
  };
  return { say, hear, ended, close: () => page.terminate() };
}

test('lets only signed-in users connect, and only to televisions that were found', async () => {
  const service = await start();
  const ann = await as('ann', service);
  const television = await startTelevision({ app: service.url, channel });
  const stranger = createServer().listen(0, '127.0.0.1');

  expect(await (await visit(service.url, 'nobody')).ended).toBe('closed');
  expect(await (await visit(service.url, ann.token, { origin: 'https://elsewhere.example' })).ended).toBe('closed');

  const page = await visit(service.url, ann.token);
  for (const noise of [null, 5, { do: 'browse', type: '../x' }, { do: 'write', line: 9, text: 'x' }]) page.say(noise);
  page.say({ do: 'browse', type: channel });
  const { service: found } = (await page.hear('found')) as unknown as { service: { host: string; port: number } };
  expect(Object.values(networkInterfaces()).flatMap((all) => all?.map(({ address }) => address))).toContain(found.host);

  const { port } = stranger.address() as { port: number };
  page.say({ do: 'connect', line: 1, host: '127.0.0.1', port });
  expect(await page.hear('closed')).toMatchObject({ line: 1, error: 'There is no such device.' });
  page.say({ do: 'request', line: 2, method: 'GET', url: `${service.url}/` });
  expect(await page.hear('reply')).toMatchObject({ line: 2, status: 0 });

  page.say({ do: 'connect', line: 3, ...found });
  await page.hear('opened');
  const invitation = { payload: { type: 'multipeer.type.invite' }, peer: { id: 'phone' } };
  page.say({ do: 'write', line: 3, text: JSON.stringify(invitation) });
  const { data } = await page.hear('data');
  expect(JSON.parse(Buffer.from(String(data), 'base64').toString())).toMatchObject({
    payload: {},
    peer: { device: 'Living room' },
  });

  // The connection ends with the session.
  service.world.sessions.clear();
  page.say({ do: 'stopBrowsing' });
  expect(await page.ended).toBe('closed');
  stranger.close();
  await television.stop();
});

test('keeps the code of a waiting television while others request 1,000 codes', async () => {
  const ann = await as('ann');
  const ask = async (deviceId: string) =>
    (await ann.post('/api/tv/generate/authcode', { deviceId })).authCode as string;
  const sender = jest.spyOn(tries, 'senderOf').mockReturnValue('10.0.0.1');
  const first = await ask('den');
  sender.mockReturnValue('10.0.0.9');
  for (let at = 0; at < 1010; at += 1) await ask(`stranger ${at}`);
  sender.mockReturnValue('10.0.0.2');
  for (const code of [first, await ask('kitchen')])
    expect((await ann.get(`/api/tv/activate/${code}?type=App`)).success).toBe(true);
  sender.mockRestore();
});

test('accepts each code for one television and one account', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const device = { deviceId: 'secret', deviceName: 'Den' };
  const { authCode } = await ann.post('/api/tv/generate/authcode', device);
  const authenticate = (deviceId = 'secret') => ann.post('/api/tv/authenticate', { authCode, deviceId });
  const activate = (client: typeof ann, code = authCode) => client.get(`/api/tv/activate/${code}?type=App`);

  expect((await authenticate()).error).toBeDefined();
  expect((await activate(ann)).deviceName).toBe('Den');
  expect((await activate(ann)).error).toBeUndefined(); // a retry after a lost response
  expect((await activate(ben)).error).toBeDefined();
  expect((await authenticate('guessed')).error).toBeDefined();
  expect((await authenticate()).user.handle).toBe('ann');

  ann.service.world.televisions.get(authCode)!.createDate = new Date(Date.now() - 11 * 60_000).toISOString();
  expect((await activate(ann)).error?.message).toMatch('no longer valid');
  const isRefused = async () =>
    /Too many tries/.test((await activate(ben, 'wrong')).error!.message) || Promise.reject(new Error('Checked.'));
  expect(await Promise.any(Array.from({ length: 20 }, isRefused))).toBe(true);
});
