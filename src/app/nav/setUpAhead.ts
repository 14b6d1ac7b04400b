import type { RouteEntry } from './screen';

const idle = () =>
  new Promise<void>((resolve) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout: 2000 });
    else setTimeout(resolve, 50);
  });

/** Sets the screens up one after another while the app has nothing else to do, so that each opens at once. */
export function setUpAhead(entries: readonly RouteEntry[]) {
  let going = true;
  void (async () => {
    for (const entry of entries) {
      await idle();
      if (!going) return;
      try {
        entry.getComponent();
      } catch {
        // What is wrong with a screen shows when it opens.
      }
    }
  })();
  return () => void (going = false);
}
