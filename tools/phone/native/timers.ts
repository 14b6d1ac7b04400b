import { host, runGuarded } from './host';

const timers = new Map<number, unknown>();
let lastId = 0;

function start(run: () => void, ms: number, repeats: boolean) {
  const id = ++lastId;
  const ring = () => {
    if (!repeats) timers.delete(id);
    runGuarded(run);
  };
  timers.set(id, host.setTimer(ring, Number(ms) || 0, repeats));
  return id;
}

export function clearTimer(id: number) {
  host.clearTimer(timers.get(id));
  timers.delete(id);
}

export const after = (ms: number, run: () => void) => start(run, ms, false);

type Run = (...args: unknown[]) => void;

export const timerGlobals = {
  setTimeout: (run: Run, ms: number, ...args: unknown[]) => start(() => run(...args), ms, false),
  setInterval: (run: Run, ms: number, ...args: unknown[]) => start(() => run(...args), ms, true),
  clearTimeout: clearTimer,
  clearInterval: clearTimer,
  requestAnimationFrame: (run: Run) => after(16, () => run(now())),
  cancelAnimationFrame: clearTimer,
};

const began = Date.now();
export const now = () => Date.now() - began;

/** `runSoon` can't use `queueMicrotask`, because React Native replaces that with a function that calls `runSoon`. */
const OwnPromise = Promise;
export const runSoon = (run: () => void) => void OwnPromise.resolve().then(run);
