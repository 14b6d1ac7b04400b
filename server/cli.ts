import { parseArgs } from 'node:util';
import { startBundler } from './cli/bundler';
import { seedPassword } from './cli/seedPassword';
import { type RunningService, startService, TEST_PASSWORD } from './start';

const HELP = `npm start -- [options]
  --port N   listen on this port (4100)
  --dev      rebuild the app while you work on it
  --test     begin with a fresh seed in memory, and open the control routes
Settings: LISTEN_HOST (127.0.0.1), SEED_PASSWORD (drawn at the first start),
  VOICE_ADDRESS (for live events, where this machine is reached at another address than its own),
  SCORE_VIEWER_HANDLES (whoever shakes a phone on a profile sees how well the two tastes match)`;

const options = {
  port: { type: 'string' },
  dev: { type: 'boolean' },
  test: { type: 'boolean' },
  help: { type: 'boolean' },
} as const;

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}

function readOptions() {
  try {
    return parseArgs({ options }).values;
  } catch (error) {
    return fail(`${(error as Error).message}\n\n${HELP}`);
  }
}

async function main() {
  const { port: asked = '4100', dev = false, test = false, help } = readOptions();
  if (help) return console.log(HELP);
  const port = Number(asked);
  if (!Number.isInteger(port) || port < 0 || port > 65_535) fail(`"${asked}" is not a port.`);

  const service = await startService({
    port,
    host: process.env.LISTEN_HOST || '127.0.0.1',
    voiceAddress: process.env.VOICE_ADDRESS,
    settings: process.env.SCORE_VIEWER_HANDLES ? { SCORE_VIEWER_HANDLES: process.env.SCORE_VIEWER_HANDLES } : {},
    password: test ? TEST_PASSWORD : seedPassword('.data/password'),
    test,
    ...(!test && { file: '.data/service.db' }),
    onMail: ({ to, text }) => console.log(`Mail to ${to}: ${text}`),
  }).catch((error: NodeJS.ErrnoException) =>
    fail(
      error.code === 'EADDRINUSE'
        ? `Port ${port} is taken. Choose another one: npm start -- --port N`
        : String(error.message),
    ),
  );
  const bundler = dev ? await startBundler(service.url) : undefined;

  const { email, password } = service.account;
  console.log(`App: ${bundler?.url ?? service.url}`);
  console.log(`Sign in: ${email} ${password}`);
  endWith(service, bundler?.stop);
}

/** The last net: what no other has caught is written down, and the service goes on for everybody else. */
process.on('uncaughtException', (error) => console.error(error));

/** Writes what has changed before the process ends. */
function endWith(service: RunningService, stopBundler?: () => void) {
  let ending = false;
  const end = () => {
    if (ending) return;
    ending = true;
    stopBundler?.();
    void service.stop().then(() => process.exit(0));
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, end);
}

void main();
