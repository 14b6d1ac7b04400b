import type { RouteEntry } from './screen';

const idle = () =>
  new Promise<void>((resolve) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout: 2000 });
    else setTimeout(resolve, 50);
  });

/** Fetches the screens' code one after another while the app has nothing else to do, so that each opens at once. */
export function fetchAhead(entries: readonly RouteEntry[]) {
  let going = true;
  void (async () => {
    for (const entry of entries) {
      await idle();
      if (!going) return;
      await entry.load().catch(() => {}); // tried again when the screen opens
    }
  })();
  return () => void (going = false);
}
