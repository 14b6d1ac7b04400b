import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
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
