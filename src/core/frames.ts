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

/** Does what can wait once the next frame is on the screen: a timer alone may come before it, and hold it up. */
export const afterFrame = (work: () => void) => void nextFrame().then(() => setTimeout(work));

/**
 * For long work in small steps. Gives a function to await after each step: it lets the screen draw whenever the steps
 * since the last drawing have taken their share of a frame.
 */
export function inFrames(shareMs = 8): () => Promise<void> | undefined {
  let began = performance.now();
  return () => {
    if (performance.now() - began < shareMs) return undefined;
    return nextFrame().then(() => {
      began = performance.now();
    });
  };
}
