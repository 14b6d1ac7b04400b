import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Database from 'libsql';
import { as, start, stopAll, TestClient } from '../testClient';
import { Storage } from './Storage';

let folder = '';
let file = '';
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'korvanta-'));
  file = join(folder, 'service.db');
});
afterEach(async () => {
  await stopAll();
  jest.restoreAllMocks();
  rmSync(folder, { recursive: true });
});

const newList = (title: string) => ({ list: { title, categories: ['Movies'] }, items: [] });
const mute = () => jest.spyOn(console, 'error').mockImplementation(() => {});

/** Sends a write under an id, as the app does. */
async function send(client: TestClient, id: string, path: string, body: object) {
  const headers = {
    'content-type': 'application/json',
    authorization: `Bearer ${client.token}`,
    'idempotency-key': id,
  };
  const response = await fetch(client.service.url + path, { method: 'POST', headers, body: JSON.stringify(body) });
  return response.json();
}

test('a restart keeps accounts, sessions and changes, and writes down no password or token', async () => {
  const ann = await as('ann', await start({ file }));
  await ann.put(`/api/users/${ann.id}`, { user: { description: 'Back soon #drama' } });
  const zoe = { firstName: 'Zoe', email: 'zoe@example.com', password: 'long enough' };
  const { authToken } = await send(ann, 'sign-up', '/api/users', { user: zoe });
  await stopAll();

  const kept = readdirSync(folder).map((name) => readFileSync(join(folder, name), 'latin1'));
  expect(kept.join('')).toContain('Back soon');
  for (const secret of [ann.token, authToken, zoe.password, 'korvanta-test'])
    expect(kept.join('')).not.toContain(secret);
  expect(kept.join('')).not.toContain('Okafor'); // what nobody touched comes from the seed again

  const later = new TestClient(await start({ file }));
  later.token = ann.token;
  expect((await later.get(`/api/users/${ann.id}`)).user).toMatchObject({
    description: 'Back soon #drama',
    email: 'ann@korvanta.example',
  });
  expect((await later.post('/api/users/login', zoe)).user.firstName).toBe('Zoe');
});

test('what was answered is on disk, so a crash loses nothing, and a write that comes again is done once', async () => {
  const ann = await as('ann', await start({ file }));
  const { list } = await send(ann, 'first', '/api/lists', newList('Rainy days'));
  // The files as a crash right after the answer leaves them.
  const crashed = mkdtempSync(join(tmpdir(), 'korvanta-'));
  cpSync(folder, crashed, { recursive: true });

  const later = new TestClient(await start({ file: join(crashed, 'service.db') }));
  Object.assign(later, { token: ann.token, id: ann.id });
  expect((await later.get(`/api/lists/${list._id}`)).list.title).toBe('Rainy days');
  expect((await send(later, 'first', '/api/lists', newList('Rainy days'))).list._id).toBe(list._id);
  expect(later.service.world.lists.where(({ title }) => title === 'Rainy days')).toHaveLength(1);
  await stopAll();
  rmSync(crashed, { recursive: true });
});

test('a change that can’t be written is undone, and its sender hears of it', async () => {
  const ann = await as('ann', await start({ file }));
  const { list } = await ann.post('/api/lists', newList('Rainy days'));
  const told = mute();
  jest.spyOn(Storage.prototype as unknown as { putAll(): void }, 'putAll').mockImplementation(() => {
    throw new Error('The disk is full.');
  });
  const change = { list: { title: 'Sunny days', description: 'New' } };
  expect((await ann.put(`/api/lists/${list._id}`, change)).error?.message).toMatch(/could not be saved/);
  expect((await send(ann, 'second', '/api/lists', newList('Another'))).error.message).toMatch(/could not be saved/);
  expect((await ann.get(`/api/lists/${list._id}`)).list).toMatchObject({ title: 'Rainy days', description: '' });
  expect(ann.service.world.lists.where(({ title }) => title === 'Another')).toEqual([]);
  expect(told).toHaveBeenCalled();

  jest.restoreAllMocks();
  expect((await send(ann, 'second', '/api/lists', newList('Another'))).list.title).toBe('Another');
});

test('a second service on the same file does not start', async () => {
  await start({ file });
  await expect(start({ file })).rejects.toThrow('Another service is using');
});

test('what is damaged in the file is mended or left out, and the rest is there', async () => {
  const ann = await as('ann', await start({ file }));
  const { list } = await ann.post('/api/lists', newList('Rainy days'));
  const user = { ...ann.service.world.users.get(ann.id) };
  await stopAll();

  const database = new Database(file);
  const put = database.prepare('insert or replace into records values (?, ?, ?)');
  Object.assign(user, { handle: 12_345, lastName: ['x'], description: 'x'.repeat(15_000), clubs: [null, 'porch'] });
  put.run('users', ann.id, JSON.stringify(user));
  put.run('lists', 'half', '{"_id":"half"}');
  put.run('asks', 'cut', '{"_id":"c');
  database.close();

  const told = mute();
  const again = await start({ file });
  const later = new TestClient(again);
  later.token = ann.token;
  const found = (await later.get(`/api/users/${ann.id}`)).user;
  expect(found).toMatchObject({ handle: '12345', firstName: 'Ann', lastName: '', clubs: ['porch'] });
  expect(found.description).toHaveLength(2000);
  expect((await later.get(`/api/lists/${list._id}`)).list.title).toBe('Rainy days');
  expect(again.world.lists.has('half')).toBe(false);
  await stopAll();

  writeFileSync(file, 'Something else');
  expect((await as('ann', await start({ file }))).id).toBe(ann.id);
  expect(told).toHaveBeenCalledTimes(2);
  const copies = readdirSync(folder).filter((name) => name.includes('damaged'));
  expect(readFileSync(join(folder, copies.at(-1)!), 'utf8')).toBe('Something else');
});

test('the JSON file of earlier versions is taken over once', async () => {
  const old = join(folder, 'service.json');
  const ann = await as('ann', await start());
  const [mine, other] = ann.service.world.lists.where(({ owner }) => owner === ann.id);
  writeFileSync(old, JSON.stringify({ lists: [{ ...mine, title: 'From before' }], removed: [`lists/${other!._id}`] }));

  const { world } = await start({ file });
  expect(world.lists.get(mine!._id)?.title).toBe('From before');
  expect(world.lists.has(other!._id)).toBe(false);
  expect(existsSync(old)).toBe(false);
});
