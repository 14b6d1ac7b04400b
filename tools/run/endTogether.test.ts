import { spawn } from 'node:child_process';
import { join } from 'node:path';

const SCRIPT = `
  import { spawn } from 'node:child_process';
  import { endTogether } from ${JSON.stringify(join(__dirname, 'endTogether.mjs'))};
  const service = spawn('sleep', ['30']);
  endTogether(service);
  console.log(process.pid, service.pid);
`;

const runs = (pid: number) => {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
};

test.each([
  ['the shell that npm starts it through', 'SIGTERM'],
  ['it', 'SIGTERM'],
  ['it', 'SIGINT'],
] as const)('makes the launcher end the service when %s is ended by %s', async (who, signal) => {
  const shell = spawn('sh', ['-c', 'node --input-type=module -e "$SCRIPT"; true'], {
    env: { ...process.env, SCRIPT, npm_lifecycle_event: 'start' },
  });
  const [launcher = 0, service = 0] = await new Promise<number[]>((resolve) =>
    shell.stdout.once('data', (text) => resolve(String(text).split(' ').map(Number))),
  );
  expect(runs(service)).toBe(true);
  process.kill(who === 'it' ? launcher : shell.pid!, signal);
  for (let tries = 0; tries < 50 && runs(service); tries++) await new Promise((next) => setTimeout(next, 100));
  expect(runs(service)).toBe(false);
});
