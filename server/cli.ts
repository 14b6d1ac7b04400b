import { parseArgs } from 'node:util';
import type { ServiceStarted } from './cli/develop';
import { CANNOT_RUN } from './cli/restarting';
import { seedPassword } from './cli/seedPassword';
import { Problem } from './http/Problem';
import { type RunningService, startService, TEST_PASSWORD } from './start';

const HELP = `npm start -- [options]
  --port N   listen on this port (4100)
  --dev      rebuild the app and restart the service when their code changes
  --test     start with new sample data in memory, and open the control routes
Settings: LISTEN_HOST (127.0.0.1), SEED_PASSWORD (random, and kept after the first start),
  VOICE_ADDRESS (for live events, if other devices reach this machine at another address),
  SCORE_VIEWER_HANDLES (users who can shake their phone on a profile to see how well the two tastes match)`;

const options = {
  port: { type: 'string' },
  dev: { type: 'boolean' },
  test: { type: 'boolean' },
  help: { type: 'boolean' },
} as const;

function fail(message: string, code = CANNOT_RUN): never {
  console.error(message);
  process.exit(code);
}

function readOptions() {
  try {
    return parseArgs({ options }).values;
  } catch (error) {
    return fail(`${(error as Error).message}\n\n${HELP}`);
  }
}

async function main() {
  const { port: asked = '4100', test = false, help } = readOptions();
  if (help) return console.log(HELP);
  const port = Number(asked);
  if (!Number.isInteger(port) || port < 0 || port > 65_535) fail(`"${asked}" is not a port.`);

  const service = await startService({
    port,
    host: process.env.LISTEN_HOST || '127.0.0.1',
    voiceAddress: process.env.VOICE_ADDRESS,
    settings: given('SCORE_VIEWER_HANDLES', 'ELF_SECRET'),
    password: test ? TEST_PASSWORD : seedPassword('.data/password'),
    test,
    ...(!test && { file: '.data/service.db' }),
    onMail: ({ to, text }) => console.log(`Mail to ${to}: ${text}`),
  }).catch((error: NodeJS.ErrnoException) => {
    if (error.code === 'EADDRINUSE') fail(`Port ${port} is taken. Choose another one: npm start -- --port N`);
    return error instanceof Problem ? fail(error.message) : fail(error.stack ?? error.message, 1);
  });
  endWith(service);

  const { url, account, settings } = service;
  if (process.send) {
    // With `--dev`, the parent process prints the URL once the app is built.
    process.send({
      url,
      account,
      settings,
      files: [__dirname, ...Object.keys(require.cache)],
    } satisfies ServiceStarted);
    return;
  }
  console.log(`App: ${url}`);
  console.log(`Sign in: ${account.email} ${account.password}`);
}

const given = (...names: string[]) =>
  Object.fromEntries(names.flatMap((name) => (process.env[name] ? [[name, process.env[name]]] : [])));

/** Logs uncaught errors instead of letting them crash the service. */
process.on('uncaughtException', (error) => console.error(error));

/** Stores all changes before the process exits. */
function endWith(service: RunningService) {
  let ending = false;
  const end = () => {
    if (ending) return;
    ending = true;
    void service.stop().then(() => process.exit(0));
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP', 'disconnect'] as const) process.on(signal, end);
}

void main();
