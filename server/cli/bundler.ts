import { spawn } from 'node:child_process';
import { type EventEmitter, once } from 'node:events';
import { createServer } from 'node:net';
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

export const freePort = () =>
  new Promise<number>((resolve) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address() as AddressInfo;
      probe.close(() => resolve(port));
    });
  });

export async function startBundler(settings: Record<string, string>) {
  const port = await freePort();
  const built = Object.entries(settings).map(([name, value]) => [`EXPO_PUBLIC_${name}`, value]);
  const bundler = spawn('npx', ['expo', 'start', '--web', '--port', String(port)], {
    env: { ...process.env, ...Object.fromEntries(built), EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', BROWSER: 'none' },
    stdio: ['ignore', 'inherit', 'inherit'],
    detached: true,
  });
  return {
    url: `http://localhost:${port}`,
    ended: once(bundler, 'exit'),
    stop() {
      try {
        process.kill(-bundler.pid!); // kills the whole process group, because npx starts child processes
      } catch {
        // The bundler has already exited.
      }
    },
  };
}

/** Waits until the page and its script are built. After a failed build, waits for the next change. */
export async function firstBuild(url: string, changes: EventEmitter) {
  for (;;) {
    const page = await read(url);
    const script = /<script src="([^"]+)"/.exec(page?.text ?? '')?.[1];
    const build = script && (await read(new URL(script.replaceAll('&amp;', '&'), url).href));
    if (build && build.isOk) return;
    if (build) {
      console.error('The app could not be built. Save a file to try again.');
      await once(changes, 'change');
    }
    await wait(500);
  }
}

const read = (url: string) =>
  fetch(url).then(
    async (response) => ({ isOk: response.ok, text: await response.text() }),
    () => undefined,
  );
