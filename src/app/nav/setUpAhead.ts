import { whenIdle } from '@/core/frames';
import { startPicture } from '@/platform/startPicture';
import type { RouteEntry } from './screen';

/** Right after the start the cards need the time. */
const REST_MS = 1000;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Sets the screens up one after another once the app has started and has nothing else to do, so that each opens at once. */
export function setUpAhead(entries: readonly RouteEntry[]) {
  let going = true;
  void (async () => {
    await startPicture.hasLeft;
    await pause(REST_MS);
    for (const entry of entries) {
      await whenIdle(2000);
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
