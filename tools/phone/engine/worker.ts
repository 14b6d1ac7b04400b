// Runs the app in its own thread, as real phones do. The app and the simulated phone exchange JSON messages.
import { readFileSync } from 'node:fs';
import { runInContext } from 'node:vm';
import { parentPort, workerData } from 'node:worker_threads';
import type { FromApp } from '../messages';
import type { Host } from '../native/host';
import { createRealm } from './realm';

export interface EngineData {
  config: string;
  /** Path of the script that simulates the native side. It runs before the app. */
  native: string;
  bundle: string;
}

const { config, native, bundle } = workerData as EngineData;
const port = parentPort!;
const post = (text: string) => port.postMessage(text);

process.on('unhandledRejection', (error: Error | undefined) => {
  const fault: FromApp = { type: 'fault', text: `Unhandled rejection: ${error?.stack ?? error}` };
  post(JSON.stringify(fault));
});

const phoneHost: Host = {
  config,
  post,
  setTimer: (run, ms, repeats) => (repeats ? setInterval(run, ms) : setTimeout(run, ms)),
  clearTimer: (timer) => clearTimeout(timer as NodeJS.Timeout),
  atob,
  btoa,
  simulate: (work) => work(),
};

const realm = createRealm(phoneHost);
const run = (path: string) => runInContext(readFileSync(path, 'utf8'), realm, { filename: path });
run(native);
run(bundle);
port.on('message', (text: string) => phoneHost.receive!(text));
