import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import Database from 'libsql';

/**
 * Number of times that the service is killed and restarted. To try more: `CRASHES=100 npm test -- server/data/crash`.
 */
const CRASHES = Number(process.env.CRASHES ?? 3);
const WRITES = 10 * CRASHES;

const folder = mkdtempSync(join(tmpdir(), 'korvanta-'));
let running: ChildProcess | undefined;
afterAll(async () => {
  if (running?.exitCode === null && running.kill('SIGKILL')) await once(running, 'exit');
  rmSync(folder, { recursive: true });
});

async function begin() {
  running = fork(resolve('server/cli.ts'), ['--port', '0'], {
    cwd: folder,
    execArgv: ['--import', require.resolve('tsx')],
    env: { ...process.env, TSX_TSCONFIG_PATH: resolve('tsconfig.json'), SEED_PASSWORD: 'korvanta-test' },
    stdio: 'inherit',
  });
  const [{ url }] = (await once(running, 'message')) as [{ url: string }];
  return url;
}

test(
  'applies each write exactly once, even if the service is killed at random moments',
  async () => {
    let url = begin();
    let crashed = url;
    let token = '';
    const post = async (path: string, body: object, id = '') => {
      const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}`, 'idempotency-key': id };
      const response = await fetch((await url) + path, { method: 'POST', headers, body: JSON.stringify(body) });
      return (await response.json()) as { error?: object; authToken: string };
    };
    const crash = async () => {
      running!.kill('SIGKILL');
      await once(running!, 'exit');
      return begin();
    };
    token = (await post('/api/users/login', { email: 'ann@korvanta.example', password: 'korvanta-test' })).authToken;

    const write = (at: number) =>
      at % 10 === 4
        ? ['/api/users', { user: { firstName: 'Zoe', email: `${at}@example.com`, password: 'long enough' } }]
        : ['/api/lists', { list: { title: `List ${at}`, categories: ['Movies'] }, items: [] }];
    for (let at = 0; at < WRITES; at += 1) {
      if (at % 10 === 9) crashed = wait(Math.random() * 20).then(() => (url = crash()));
      // Like the app, retry each write until there is a response.
      for (let isDone = false; !isDone;) {
        const [path, body] = write(at) as [string, object];
        const reply = await post(path, body, `write ${at}`).catch(() => undefined);
        isDone = !!reply;
        expect(reply?.error).toBeUndefined();
      }
    }
    await crashed;
    running!.kill('SIGKILL');
    await once(running!, 'exit');

    const rows = new Database(join(folder, '.data/service.db')).prepare('select json from changes').all();
    const records = (rows as { json: string }[]).map(({ json }) => JSON.parse(json) as Record<string, string>);
    const names = records.flatMap(
      ({ title, email }) => /^List \d+$/.exec(title ?? '') ?? /^\d+@/.exec(email ?? '') ?? [],
    );
    expect(names.sort()).toEqual(
      Array.from({ length: WRITES }, (_, at) => (at % 10 === 4 ? `${at}@` : `List ${at}`)).sort(),
    );
  },
  90_000 + CRASHES * 10_000,
);
