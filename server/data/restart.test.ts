import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { as, start, stopAll, TestClient } from '../testClient';

const folder = mkdtempSync(join(tmpdir(), 'korvanta-'));
const file = join(folder, 'service.json');
afterAll(() => rmSync(folder, { recursive: true }));
afterEach(stopAll);

test('a restart keeps accounts, sessions and changes, and writes down no password or token', async () => {
  const ann = await as('ann', await start({ file }));
  await ann.put(`/api/users/${ann.id}`, { user: { description: 'Back soon #drama' } });
  const zoe = { firstName: 'Zoe', email: 'zoe@example.com', password: 'long enough' };
  await new TestClient(ann.service).post('/api/users', { user: zoe });
  await stopAll();

  const kept = readFileSync(file, 'utf8');
  for (const secret of [ann.token, zoe.password, 'korvanta-test']) expect(kept).not.toContain(secret);
  expect(kept).not.toContain('Okafor'); // what nobody touched comes from the seed again

  const later = new TestClient(await start({ file }));
  later.token = ann.token;
  expect((await later.get(`/api/users/${ann.id}`)).user).toMatchObject({
    description: 'Back soon #drama',
    email: 'ann@korvanta.example',
  });
  expect((await later.post('/api/users/login', zoe)).user.firstName).toBe('Zoe');
  expect(existsSync(`${file}.new`)).toBe(false);
});

test('what is damaged in the file is mended or left out, and the rest is there', async () => {
  const ann = await as('ann', await start({ file }));
  const { list } = await ann.post('/api/lists', { list: { title: 'Rainy days', categories: ['Movies'] } });
  await stopAll();

  const kept = JSON.parse(readFileSync(file, 'utf8'));
  const user = kept.users.find(({ _id }: { _id: string }) => _id === ann.id);
  Object.assign(user, { handle: 12_345, lastName: ['x'], description: 'x'.repeat(15_000), clubs: [null, 'porch'] });
  kept.lists.push(null, { _id: 'half' });
  writeFileSync(file, JSON.stringify({ ...kept, asks: 'none' }));

  const told = jest.spyOn(console, 'error').mockImplementation(() => {});
  const again = await start({ file });
  const later = new TestClient(again);
  later.token = ann.token;
  const found = (await later.get(`/api/users/${ann.id}`)).user;
  expect(found).toMatchObject({ handle: '12345', firstName: 'Ann', lastName: '', clubs: ['porch'] });
  expect(found.description).toHaveLength(2000);
  expect((await later.get(`/api/lists/${list._id}`)).list.title).toBe('Rainy days');
  expect(again.world.lists.has('half')).toBe(false);
  expect(existsSync(`${file}.damaged`)).toBe(true);
  await stopAll();

  writeFileSync(file, '{"users":[{');
  expect((await as('ann', await start({ file }))).id).toBe(ann.id);
  expect(readFileSync(`${file}.damaged`, 'utf8')).toBe('{"users":[{');
  expect(told).toHaveBeenCalledTimes(2);
});
