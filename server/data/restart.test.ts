import { spawnSync } from 'node:child_process';
import { cpSync, existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Database from 'libsql';
import { as, start, stopAll, TestClient } from '../testClient';
import { RecordFile } from './RecordFile';
import { Storage } from './Storage';
import { World } from './World';

let folder = '';
let file = '';
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'korvanta-'));
  file = join(folder, 'service.db');
});
afterEach(async () => {
  await stopAll();
  jest.restoreAllMocks();
  jest.useRealTimers();
  rmSync(folder, { recursive: true });
});

const newList = (title: string) => ({ list: { title, categories: ['Movies'] }, items: [] });
const mute = () => jest.spyOn(console, 'error').mockImplementation(() => {});
const fillDisk = () =>
  jest.spyOn(RecordFile.prototype, 'write').mockImplementation(() => {
    throw Object.assign(new Error('database or disk is full'), { code: 'SQLITE_FULL' });
  });

async function send(client: TestClient, id: string, path: string, body: object) {
  const headers = {
    'content-type': 'application/json',
    authorization: `Bearer ${client.token}`,
    'idempotency-key': id,
  };
  const response = await fetch(client.service.url + path, { method: 'POST', headers, body: JSON.stringify(body) });
  return response.json();
}

test('keeps accounts, sessions and changes after a restart, and stores no passwords or tokens', async () => {
  const ann = await as('ann', await start({ file }));
  await ann.put(`/api/users/${ann.id}`, { user: { description: 'Back soon #drama' } });
  const zoe = { firstName: 'Zoe', email: 'zoe@example.com', password: 'long enough' };
  const { authToken } = await send(ann, 'sign-up', '/api/users', { user: zoe });
  await stopAll();

  const kept = readdirSync(folder).map((name) => readFileSync(join(folder, name), 'latin1'));
  expect(kept.join('')).toContain('Back soon');
  for (const secret of [ann.token, authToken, zoe.password, 'korvanta-test'])
    expect(kept.join('')).not.toContain(secret);
  expect(kept.join('')).not.toContain('Okafor'); // unchanged sample records aren't stored

  const later = new TestClient(await start({ file }));
  later.token = ann.token;
  expect((await later.get(`/api/users/${ann.id}`)).user).toMatchObject({
    description: 'Back soon #drama',
    email: 'ann@korvanta.example',
  });
  expect((await later.post('/api/users/login', zoe)).user.firstName).toBe('Zoe');
});

test("keeps the dates of the main user's sample records, and adds no games that the user hasn't played", async () => {
  const ann = await as('ann', await start({ file }));
  const read = ({ world }: Pick<TestClient['service'], 'world'>) =>
    [
      ...world.itemsByUser.get(ann.id).map((item) => `${item._id} ${item.myStuffLastUpdateDate}`),
      ...world.messagesByReader.get(ann.id).map(({ _id, lastUpdateDate }) => `${_id} ${lastUpdateDate}`),
      ...world.gamesByUser.get(ann.id).map(({ _id }) => _id),
    ].sort();
  const before = read(ann.service);
  await stopAll();

  jest.useFakeTimers({
    now: Date.now() + 3 * 86_400_000,
    doNotFake: [
      'nextTick',
      'performance',
      'queueMicrotask',
      'setImmediate',
      'setInterval',
      'setTimeout',
      'clearTimeout',
    ],
  });
  expect(read(await start({ file }))).toEqual(before);
});

test('keeps the dates of the suggestions for a sample ask that the user has opened', async () => {
  const ann = await as('ann', await start({ file }));
  const { _id } = ann.service.world.asks.first(({ owner, open }) => !!open && owner !== ann.id)!;
  const read = ({ world }: Pick<TestClient['service'], 'world'>) =>
    world.suggestionsByAsk.get(_id).map(({ createDate }) => createDate);
  const before = read(ann.service);
  await ann.get(`/api/asks/${_id}`);
  await stopAll();

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3 * 86_400_000);
  expect(before).not.toEqual([]);
  expect(read(await start({ file }))).toEqual(before);
});

test('loses no confirmed write in a crash, and applies a retried one only once', async () => {
  const ann = await as('ann', await start({ file }));
  const { list } = await send(ann, 'first', '/api/lists', newList('Rainy days'));
  const user = { firstName: 'Zoe', email: 'zoe@example.com', password: 'long enough' };
  const zoe = await send(ann, 'sign-up', '/api/users', { user });
  // Simulate a crash right after the response by copying the files now.
  const crashed = mkdtempSync(join(tmpdir(), 'korvanta-'));
  cpSync(folder, crashed, { recursive: true });

  const later = new TestClient(await start({ file: join(crashed, 'service.db') }));
  Object.assign(later, { token: ann.token, id: ann.id });
  expect((await later.get(`/api/lists/${list._id}`)).list.title).toBe('Rainy days');
  expect((await send(later, 'first', '/api/lists', newList('Rainy days'))).list._id).toBe(list._id);
  expect(later.service.world.lists.where(({ title }) => title === 'Rainy days')).toHaveLength(1);
  const again = await send(later, 'sign-up', '/api/users', { user });
  expect(again.user._id).toBe(zoe.user._id);
  later.token = again.authToken;
  expect((await later.get('/api/preferences')).error).toBeUndefined();
  expect((await send(later, 'other', '/api/users', { user })).error.code).toBe(1011);
  await stopAll();
  rmSync(crashed, { recursive: true });
});

test("undoes a change that can't be written, and reports the error", async () => {
  const ann = await as('ann', await start({ file }));
  const { list } = await ann.post('/api/lists', newList('Rainy days'));
  const told = mute();
  fillDisk();
  const change = { list: { title: 'Sunny days', description: 'New' } };
  expect((await ann.put(`/api/lists/${list._id}`, change)).error?.message).toMatch(/could not be saved/);
  expect((await send(ann, 'second', '/api/lists', newList('Another'))).error.message).toMatch(/could not be saved/);
  expect((await ann.get(`/api/lists/${list._id}`)).list).toMatchObject({ title: 'Rainy days', description: '' });
  expect(ann.service.world.lists.where(({ title }) => title === 'Another')).toEqual([]);
  expect(told.mock.calls.join()).toMatch(/^Nothing can be saved in .*\. The disk is full\. Users are told so\.$/);

  jest.mocked(RecordFile.prototype.write).mockRestore();
  expect((await send(ann, 'second', '/api/lists', newList('Another'))).list.title).toBe('Another');
});

test('serves reads while the disk is full, and opens a valid session when a failed sign-up is retried', async () => {
  const ann = await as('ann', await start({ file }));
  const theirs = ann.service.world.lists.first(({ owner, isPrivate }) => owner !== ann.id && !isPrivate)!;
  const user = { firstName: 'Zoe', email: 'zoe@example.com', password: 'long enough' };
  mute();
  fillDisk();
  expect((await ann.get(`/api/lists/${theirs._id}`)).list.title).toBe(theirs.title);
  expect((await send(ann, 'sign-up', '/api/users', { user })).error.message).toMatch(/could not be saved/);

  jest.mocked(RecordFile.prototype.write).mockRestore();
  const zoe = new TestClient(ann.service);
  zoe.token = (await send(ann, 'sign-up', '/api/users', { user })).authToken;
  expect((await zoe.get('/api/preferences')).error).toBeUndefined();
});

test('keeps the order of messages after a restart, and stores no row for a deleted one', async () => {
  const ann = await as('ann', await start({ file }));
  const { thread } = await ann.post('/api/chat/thread', { thread: { subject: 'Tonight' } });
  const path = `/api/v2/chat/thread/${thread._id}/messages`;
  const ids: string[] = [];
  for (let at = 0; at < 10; at += 1) ids.push((await ann.post(path, { message: { text: `${at}` } })).message._id);
  await ann.put(`/api/chat/message/${ids[3]}`, { message: { text: 'three' } });
  await ann.call('DELETE', `/api/chat/message/${ids[5]}`);
  await stopAll();

  const later = new TestClient(await start({ file }));
  later.token = ann.token;
  const { messages } = (await later.get(`/api/chat/lookup/${thread._id}`)).thread;
  expect(messages.map(({ text }: { text: string }) => text).join(' ')).toBe('0 1 2 three 4 6 7 8 9');
  await stopAll();
  const rows = new Database(file).prepare('select id from changes where kind is ?').all('chats');
  expect(rows).toHaveLength(9);
});

test("doesn't start a second service on the same file", async () => {
  const first = await start({ file });
  await expect(start({ file })).rejects.toThrow('Another service is using');
  await Promise.all([first.stop(), first.stop()]);
  await start({ file });
});

test('repairs or leaves out damaged records, and keeps all others', async () => {
  const ann = await as('ann', await start({ file }));
  const { list } = await ann.post('/api/lists', newList('Rainy days'));
  const user = { ...ann.service.world.users.get(ann.id) };
  await stopAll();

  const database = new Database(file);
  const put = database.prepare('insert or replace into changes values (?, ?, ?)');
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
  // The file must still be locked after the repair.
  const open = `new (require('libsql'))(${JSON.stringify(file)}).exec('begin exclusive')`;
  expect(spawnSync(process.execPath, ['-e', open]).stderr.toString()).toContain('database is locked');
  await stopAll();

  writeFileSync(file, 'Something else');
  expect((await as('ann', await start({ file }))).id).toBe(ann.id);
  expect(told).toHaveBeenCalledTimes(2);
  const copies = readdirSync(folder).filter((name) => name.includes('damaged'));
  expect(readFileSync(join(folder, copies.at(-1)!), 'utf8')).toBe('Something else');
});

test('loses only the records on a damaged page', async () => {
  const ann = await as('ann', await start({ file }));
  const titles = Array.from({ length: 60 }, (_, at) => `Evening ${at}`);
  for (const title of titles) await ann.post('/api/lists', newList(title));
  await stopAll();
  const bytes = readFileSync(file);
  bytes.fill('?', 8 * 4096, 9 * 4096);
  writeFileSync(file, bytes);

  const told = mute();
  const { world } = await start({ file });
  const found = titles.filter((title) => world.lists.first((list) => list.title === title));
  expect(found.length).toBeGreaterThan(40);
  expect(told.mock.calls.join()).toMatch(/is damaged\. \d+ records \(.*\) could be read and are kept\. \d+ record/);
});

test('recreates the complete file if it is deleted while the service is running', async () => {
  const ann = await as('ann', await start({ file }));
  await ann.post('/api/lists', newList('Before'));
  const [old] = ann.service.world.lists.where(({ owner }) => owner === ann.id);
  await ann.put(`/api/lists/${old!._id}`, { list: { archived: true } });
  const told = mute();
  for (const name of readdirSync(folder)) rmSync(join(folder, name));
  await ann.post('/api/lists', newList('After'));
  expect(told.mock.calls.join()).toMatch(/was deleted/);
  await stopAll();

  const later = new TestClient(await start({ file }));
  const { lists } = later.service.world;
  expect(['Before', 'After'].map((title) => lists.where((list) => list.title === title).length)).toEqual([1, 1]);
  expect(lists.get(old!._id)?.archived).toBe(true);
  later.token = ann.token;
  expect((await later.get('/api/preferences')).error).toBeUndefined();
});

test('notifies others of a change only once it is on disk', async () => {
  const world = new World();
  const storage = await Storage.open(world, file);
  const told: string[] = [];
  const add = (_id: string) => {
    world.notes.add({ _id, kind: 'x', from: 'ann', content: '', createDate: new Date().toISOString() });
    storage.onceSaved(() => told.push(_id));
  };
  storage.onceSaved(() => told.push('nothing to save'));
  add('kept');
  const refuse = () => {
    add('refused');
    throw new Error('No');
  };
  expect(() => storage.orUndo(refuse)).toThrow('No');
  expect(told).toEqual(['nothing to save']);
  await storage.saved();
  expect(told).toEqual(['nothing to save', 'kept']);

  mute();
  fillDisk();
  add('lost');
  await expect(storage.saved()).rejects.toThrow('could not be saved');
  expect([told.length, [...world.notes.keys()]]).toEqual([2, ['kept']]);
  await storage.close();
});

test('imports the JSON file of earlier versions once', async () => {
  const old = join(folder, 'service.json');
  const ann = await as('ann', await start());
  const [mine, other] = ann.service.world.lists.where(({ owner }) => owner === ann.id);
  writeFileSync(old, JSON.stringify({ lists: [{ ...mine, title: 'From before' }], removed: [`lists/${other!._id}`] }));

  const { world } = await start({ file });
  expect(world.lists.get(mine!._id)?.title).toBe('From before');
  expect(world.lists.has(other!._id)).toBe(false);
  expect(existsSync(old)).toBe(false);
});

test('erases data of a deleted account that earlier versions left in the file', async () => {
  const ann = await as('ann', await start({ file }));
  const sent = { firstName: 'Zoe', lastName: 'Quillfeather', email: 'zoe@example.com', password: 'long enough' };
  const { user, authToken } = await ann.post('/api/users', { user: sent });
  await stopAll();
  // Earlier versions stored no owner for pictures, and didn't overwrite deleted data.
  const picture = '0123456789abcdef01234567.png';
  mkdirSync(join(folder, 'uploads'));
  writeFileSync(join(folder, 'uploads', picture), 'picture');
  const earlier = new Database(file);
  earlier.exec('pragma secure_delete = off; pragma user_version = 0');
  const zoe = JSON.stringify({ ...user, profileImageURL: `/files/${picture}`, bio: 'Quillfeather '.repeat(1000) });
  const put = earlier.prepare('update changes set json = ? where id = ?');
  for (const json of [zoe, zoe.replace(/(Quillfeather )+/, '')]) put.run(json, user._id);
  earlier.close();
  expect(readFileSync(file, 'latin1')).toContain('Quillfeather Quillfeather');

  const later = new TestClient(await start({ file }));
  later.token = authToken;
  expect((await later.call('DELETE', `/api/users/delete/${user._id}`)).error).toBeUndefined();
  expect(readdirSync(join(folder, 'uploads'))).toEqual([]);
  await stopAll();
  expect(readFileSync(file, 'latin1')).not.toContain('Quillfeather');
});

test('closes asks a week after they were posted, except in private groups, and thanks those who helped', async () => {
  const ann = await as('ann', await start({ file }));
  const find = (id: string) => ann.service.world.asks.get(id)!;
  const isPrivate = (id = '') => !!ann.service.world.clubs.get(id)?.isPrivate;
  const helped = ann.service.world.suggestions.where(({ suggestedBy }) => suggestedBy === ann.id);
  const old = helped
    .map(({ parentAsk }) => find(parentAsk))
    .filter(({ owner, open, club }) => open && owner !== ann.id && !isPrivate(club));
  const conversation = ann.service.world.asks.first(({ open, club }) => open && isPrivate(club))!;
  for (const ask of [...old, conversation]) ask.createDate = new Date(Date.now() - 8 * 86_400_000).toISOString();
  await stopAll();

  const later = await as('ann', await start({ file }));
  const isOpen = async ({ _id }: { _id: string }) => (await later.get(`/api/asks/${_id}`)).ask.open;
  expect([await isOpen(old[0]!), await isOpen(conversation)]).toEqual([false, true]);
  const thanks = later.service.world.messages.where(({ action }) => action === 'ask.ENDED_FOR_CONTRIBUTOR');
  const thanked = thanks.filter(({ targetUser }) => targetUser === ann.id).map(({ about }) => about);
  expect(thanked).toEqual(expect.arrayContaining(old.map(({ _id }) => `ask/${_id}`)));
});

test('ends a live event after its end time if its host has left, and sends its list of titles to the guests', async () => {
  const service = await start({ file });
  const [esme, ann] = [await as('esme', service), await as('ann', service)];
  const [left, hosted] = service.world.events.where(({ ended, attachments }) => !ended && attachments.length > 0);
  for (const event of [left!, hosted!]) {
    event.owner = esme.id;
    event.members = [];
    for (const one of [ann, esme]) await one.put(`/api/clubs/${event.club}/events/${event._id}/members/me/join`);
    event.startTime = new Date(Date.now() - 3_600_000).toISOString();
    event.endTime = new Date(Date.now() - 1000).toISOString();
  }
  await esme.put(`/api/clubs/${left!.club}/events/${left!._id}/members/me/leave`);
  await stopAll();

  const { world } = await start({ file });
  expect([left!, hosted!].map(({ _id }) => world.events.get(_id)?.ended)).toEqual([true, false]);
  const news = world.messages.where(({ targetUser }) => targetUser === ann.id).map(({ about }) => about);
  expect(news).toContain(`list/${left!._id}`);
});

test('replaces the titles that leave a streaming service each month, even in a list that a user has saved', async () => {
  const ann = await as('ann', await start({ file }));
  const find = ({ lists }: World) => lists.first(({ title }) => title === 'Movies leaving Netflix soon')!;
  const list = find(ann.service.world);
  list.followers = [ann.id];
  const before = [...list.items];
  await stopAll();

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 31 * 86_400_000);
  const { followers, items } = find((await start({ file })).world);
  expect(followers).toEqual([ann.id]);
  expect(items).toHaveLength(before.length);
  expect(items.filter((id) => before.includes(id))).toEqual([]);
});
