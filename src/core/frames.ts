/** A hidden tab draws no frames. */
const LONGEST_WAIT_MS = 100;

/** Settles with the next display frame, or soon when none comes. */
export function nextFrame(): Promise<void> {
  return new Promise((done) => {
    const finish = () => {
      clearTimeout(timer);
      cancelAnimationFrame(frame);
      done();
    };
    const timer = setTimeout(finish, LONGEST_WAIT_MS);
    const frame = requestAnimationFrame(finish);
  });
}

/** Settles when the app has nothing else to do, at the latest after `mostMs`. */
export const whenIdle = (mostMs = 200) =>
  new Promise<void>((done) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => done(), { timeout: mostMs });
    else setTimeout(done, 50);
  });

/** Does what can wait once the next frame is on the screen: a timer alone may come before it, and hold it up. */
export const afterFrame = (work: () => void) => void nextFrame().then(() => setTimeout(work));

/**
 * For long work in small steps. Gives a function to await after each step: it lets the screen draw whenever the steps
 * since the last drawing have taken their share of a frame. With `whenIdle` it also lets everything else go first.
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
