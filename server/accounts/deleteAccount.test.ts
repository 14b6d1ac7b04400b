import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { io } from 'socket.io-client';
import * as v from 'valibot';
import { WebSocket } from 'ws';
import { as, start, stopAll, TestClient } from '../testClient';

afterEach(stopAll);

const leave = (user: TestClient) => user.call('DELETE', `/api/users/delete/${user.id}`);

test.each(['ann', 'greta', 'quinn'])('deletes all records of %s and every reference to them', async (handle) => {
  const user = await as(handle);
  const { world } = user.service;
  const idsNow = () => new Set(world.tables().flatMap(([, table]) => [...table.keys()]));
  const before = idsNow();
  const { email, phoneNumber } = world.users.get(user.id)!;
  expect(await leave(user)).toEqual({ result: { deleted: true } });
  expect(await leave(user)).toEqual({ result: { deleted: true } }); // the app retries after a lost response

  const now = idsNow();
  const gone = [...before].filter((id) => !now.has(id));
  expect(gone.length).toBeGreaterThan(20);
  const rest = JSON.stringify(world.tables().map(([, table]) => table.all()));
  expect([...gone, email, phoneNumber!, `@${handle}`].filter((text) => rest.includes(text))).toEqual([]);
  const invalid = world.tables().flatMap(([name, table]) =>
    table
      .all()
      .filter((record) => !v.is(table.shape, record))
      .map(() => name),
  );
  expect(invalid).toEqual([]);
});

test('keeps the content of other users', async () => {
  const ann = await as('ann');
  const { service } = ann;
  const { world } = service;
  const [ben, cleo] = [await as('ben', service), await as('cleo', service)];
  const say = (who: TestClient, path: string, comment: string) => who.post(path, { comment: { comment } });

  const { list } = await ben.post('/api/lists', { list: { title: 'Rainy days', categories: ['Movies'] }, items: [] });
  const on = `/api/lists/${list._id}/comment`;
  await say(ben, on, 'First, @ann.');
  const { comment } = await say(ann, on, 'Middle');
  await say(cleo, `/api/comments/${comment._id}/reply`, 'Reply');
  await say(ann, on, 'Unanswered');

  const found = async (name: string) =>
    (await ann.post('/api/clubs/v2/create', { club: { name, category: 'Movies' } })).club._id;
  const [shared, lonely] = [await found('Shared'), await found('Lonely')];
  await cleo.put(`/api/clubs/join/${shared}`);
  await ben.put(`/api/clubs/join/${shared}`);

  // Ben has voted for one of Ann's suggestions, and his list contains a custom item of hers.
  const { ask } = await ben.post('/api/asks', { ask: { askText: 'What next?', categories: ['Movies'] } });
  const title = { categories: ['Movies'], title: 'Our holidays' };
  const { item } = await ann.post('/api/items/create/v2', { item: title });
  const film = world.items.first(({ userId, categories }) => userId === ann.id && categories[0] === 'Movies')!;
  await ann.post(`/api/asks/${ask._id}/suggestions`, { item: film });
  await ben.post(`/api/asks/${ask._id}/suggestions`, { item: film });
  await ben.put(`/api/lists/${list._id}`, { list: { items: [item._id, film._id] } });

  await leave(ann);
  const page = (await ben.get(`/api/lists/${list._id}`)).list;
  expect(page.comments).toMatchObject([
    { comment: 'First, ann.', archived: false },
    { comment: '', archived: true, replies: [{ comment: 'Reply', commentSourceUser: { handle: 'cleo' } }] },
  ]);
  expect(page.items).toMatchObject([{ title: 'Our holidays' }, { thirdPartyId: film.thirdPartyId }]);
  expect((await ben.get(`/api/clubs/${shared}`)).clubs).toMatchObject({ name: 'Shared', owner: { handle: 'cleo' } });
  expect((await ben.get(`/api/clubs/${lonely}`)).error).toBeDefined();
  expect((await ben.get(`/api/asks/${ask._id}`)).ask.suggestions).toMatchObject([
    { suggestedBy: { handle: 'ben' }, itemInfo: { thirdPartyId: film.thirdPartyId }, likes: [{ handle: 'ben' }] },
  ]);
});

test('signs out all devices, erases the data from disk and releases the email address, but not the username', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'korvanta-'));
  const file = join(folder, 'service.db');
  const service = await start({ file });
  const sent = { firstName: 'Zoe', lastName: 'Quillfeather', email: 'zoe@example.com', password: 'long enough' };
  const zoe = new TestClient(service);
  const signUp = async (client: TestClient) => {
    const { user, authToken } = await client.post('/api/users', { user: sent });
    Object.assign(client, { id: user._id, token: authToken });
    return user;
  };
  const { handle } = await signUp(zoe);
  const form = new FormData();
  form.append('file', new Blob([Buffer.from('89504e470d0a1a0a', 'hex')]), 'me.png');
  const headers = { authorization: `Bearer ${zoe.token}` };
  const upload = await fetch(`${service.url}/api/files/save`, { method: 'POST', headers, body: form });
  const { url } = ((await upload.json()) as { file: { url: string } }).file;
  expect((await fetch(url)).status).toBe(200);

  const tablet = new TestClient(service);
  tablet.token = (await tablet.post('/api/users/login', sent)).authToken;
  const ask = service.world.asks.first(({ club, networkType }) => !club && networkType === 'korvanta')!;
  const { accessToken } = await tablet.post(`/api/connect/ask/${ask._id}`);
  const chat = io(service.url, { path: '/api/chat/websocket', forceNew: true, transports: ['websocket'] });
  chat.on('auth.request', () => chat.emit('auth.attempt', { authToken: tablet.token }));
  await new Promise((resolve) => chat.on('auth.success', () => resolve(null)));
  const hub = () => new WebSocket(`${service.url.replace('http', 'ws')}/hub/?access_token=${accessToken}`);
  const line = hub();
  await new Promise((resolve) => line.on('open', resolve));
  line.send('{}\u001e');
  await new Promise((resolve) => line.once('message', resolve));

  const closed = Promise.all([
    new Promise((resolve) => chat.on('disconnect', resolve)),
    new Promise((resolve) => line.on('close', resolve)),
  ]);
  await leave(zoe);
  await closed;
  const refused = new Promise((resolve) => hub().on('error', ({ message }) => resolve(message)));
  expect(await refused).toContain('401');
  expect((await tablet.get('/api/preferences')).error?.code).toBe(8001);
  expect((await fetch(url)).status).toBe(404);
  chat.close();

  const next = new TestClient(service);
  expect((await signUp(next)).handle).not.toBe(handle);
  expect((await next.put(`/api/users/${next.id}`, { user: { handle } })).error?.message).toMatch(/taken/);
  await leave(next);
  const ann = await as('ann', service); // must stay deleted, although the sample accounts are created again at each start
  await leave(ann);
  await stopAll();
  const kept = readdirSync(folder, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());
  const text = kept.map((entry) => readFileSync(join(entry.parentPath, entry.name), 'latin1')).join('');
  expect(['Quillfeather', 'zoe@example.com', zoe.id].filter((word) => text.includes(word))).toEqual([]);
  const { world } = await start({ file });
  expect([world.users.get(ann.id), ...world.lists.where(({ owner }) => owner === ann.id)]).toEqual([undefined]);
  await stopAll();
  rmSync(folder, { recursive: true });
});
