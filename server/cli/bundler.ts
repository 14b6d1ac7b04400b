import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import type { AddressInfo } from 'node:net';

const freePort = () =>
  new Promise<number>((resolve) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address() as AddressInfo;
      probe.close(() => resolve(port));
    });
  });

/** Starts the bundler, which rebuilds the app while it is worked on. The app then calls the service on its own port. */
export async function startBundler(service: string) {
  const port = await freePort();
  const env = {
    ...process.env,
    EXPO_PUBLIC_HOST: service,
    EXPO_PUBLIC_WEB_HOST: service,
    EXPO_PUBLIC_BUILDERS: 'yes',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    BROWSER: 'none',
  };
  const bundler = spawn('npx', ['expo', 'start', '--web', '--port', String(port)], {
    env,
    stdio: ['ignore', 'inherit', 'inherit'],
    detached: true,
  });
  const url = `http://localhost:${port}`;
  for (let tries = 0; tries < 120 && !(await answers(url)); tries += 1)
    await new Promise((resolve) => setTimeout(resolve, 500));
  // A group of its own, since npx starts further processes.
  return { url, stop: () => void (bundler.pid && process.kill(-bundler.pid)) };
}

const answers = (url: string) =>
  fetch(url).then(
    (response) => response.ok,
    () => false,
  );
