import { whenIdle } from '@/core/frames';
import { startPicture } from '@/platform/startPicture';
import type { RouteEntry } from './screen';

/** How long to wait before setting up the screens, so that this doesn't delay the first cards. */
const DELAY_MS = 1000;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Sets up the screens one by one while the app is idle, so that each opens quickly. */
export function preloadScreens(entries: readonly RouteEntry[]) {
  let going = true;
  void (async () => {
    await startPicture.hasLeft;
    await pause(DELAY_MS);
    for (const entry of entries) {
      await whenIdle(2000);
      if (!going) return;
      try {
        entry.getComponent();
      } catch {
        // Errors are reported when the screen opens.
      }
    }
  })();
  return () => void (going = false);
}
