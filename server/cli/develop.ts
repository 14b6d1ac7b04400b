// npm start -- --dev: runs the service and the bundler, and restarts the service when its code changes.
import { fork } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { join, relative } from 'node:path';
import { parseArgs } from 'node:util';
import { firstBuild, freePort, startBundler } from './bundler';
import { keepRunning, type Started } from './restarting';

const ROOT = join(__dirname, '../..');

/** Message that the service sends to its parent process once it has started. */
export interface ServiceStarted extends Started {
  url: string;
  account: { email: string; password: string };
  settings: Record<string, string>;
}

async function develop() {
  const args = process.argv.slice(2).filter((arg) => arg !== '--dev');
  const { port } = parseArgs({ args, options: { port: { type: 'string' } }, strict: false }).values;
  // Port 0 stands for any free port. Choose it here, so that the service has the same one after a restart.
  if (port === '0') args.push('--port', String(await freePort()));
  // Keep the secret across restarts, because tabs that are already open still use it.
  const env = { ...process.env, ELF_SECRET: randomBytes(12).toString('hex') };
  let bundler: ReturnType<typeof startBundler> | undefined;
  let isEnding = false;

  const service = keepRunning<ServiceStarted>({
    folders: [join(ROOT, 'server'), join(ROOT, 'src')],
    start: () => fork(join(ROOT, 'server/cli.ts'), args, { execArgv: ['--import', 'tsx'], env }),
    onStart(started, changed) {
      if (changed) console.log(`Service restarted: ${relative(ROOT, changed)} has changed.`);
      bundler ??= openApp(started);
    },
  });

  async function openApp({ url, settings, account }: ServiceStarted) {
    const started = await startBundler({ HOST: url, WEB_HOST: url, BUILDERS: 'yes', ...settings });
    void started.ended.then(() => end(1));
    void firstBuild(started.url, service.changes).then(() => {
      console.log(`App: ${started.url}`);
      console.log(`Sign in: ${account.email} ${account.password}`);
    });
    return started;
  }

  async function end(code: number) {
    if (isEnding) return;
    isEnding = true;
    (await bundler)?.stop();
    await service.stop();
    process.exit(code);
  }
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => void end(0));
  await end(await service.ended);
}

void develop();
