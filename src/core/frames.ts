/** Hidden browser tabs render no frames, so `nextFrame` doesn't wait longer than this. */
const MAX_WAIT_MS = 100;

export function nextFrame(): Promise<void> {
  return new Promise((done) => {
    const finish = () => {
      clearTimeout(timer);
      cancelAnimationFrame(frame);
      done();
    };
    const timer = setTimeout(finish, MAX_WAIT_MS);
    const frame = requestAnimationFrame(finish);
  });
}

/** Resolves when the app is idle, but waits no longer than `mostMs`. */
export const whenIdle = (mostMs = 200) =>
  new Promise<void>((done) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => done(), { timeout: mostMs });
    else setTimeout(done, 50);
  });

/** Runs work after the next frame. A timer alone might run before the frame and delay it. */
export const afterFrame = (work: () => void) => void nextFrame().then(() => setTimeout(work));

/**
 * Splits long work into steps. Await the returned function after each step: it waits for the next frame once the work
 * has taken `shareMs` since the last wait. Pass `whenIdle` to let all other work go first.
 */
export function inFrames(shareMs = 8, wait = nextFrame): () => Promise<void> | undefined {
  let began = performance.now();
  return () => {
    if (performance.now() - began < shareMs) return undefined;
    return wait().then(() => {
      began = performance.now();
    });
  };
}
