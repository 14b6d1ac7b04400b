interface Listener {
  current: { onIndex(index: number): void; onRest(index: number): void };
}

/** Without movement for this long, pages that stand in place are at rest. No platform tells it reliably. */
const STILL_MS = 100;
/** Screens round positions to their own pixels. */
const IN_PLACE = 0.01;

/** Works out from scroll positions, counted in pages, which page is in view and when it has come to rest. */
export function pageFollower(listener: Listener) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let rested = 0;
  const follower = {
    index: 0,
    moved(position: number) {
      const index = Math.max(0, Math.round(position));
      if (index !== follower.index) {
        follower.index = index;
        listener.current.onIndex(index);
      }
      clearTimeout(timer);
      if (Math.abs(position - index) > IN_PLACE || index === rested) return;
      timer = setTimeout(() => {
        rested = index;
        listener.current.onRest(index);
      }, STILL_MS);
    },
    stop: () => clearTimeout(timer),
  };
  return follower;
}
