interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface VisibilityListeners {
  /** The first time that at least half of it shows; never again. */
  onSeen?(): void;
  /** Each time that at least half of it comes into view, and goes out of it. */
  onEnter?(): void;
  onLeave?(): void;
}

const shared = (start: number, length: number, end: number) =>
  Math.max(0, Math.min(start + length, end) - Math.max(start, 0));

/** How much of a box lies in the window, from 0 to 1. What has no size shows nothing. */
export const shareInWindow = ({ x, y, width, height }: Box, window: { width: number; height: number }) =>
  width > 0 && height > 0 ? (shared(x, width, window.width) * shared(y, height, window.height)) / (width * height) : 0;

/** Turns what share of a view shows, told over and over, into the moments that matter. */
export function watchShare(listeners: () => VisibilityListeners) {
  let [seen, inView] = [false, false];
  return (share: number) => {
    if (share >= 0.5 === inView) return;
    inView = !inView;
    const { onSeen, onEnter, onLeave } = listeners();
    if (!inView) return onLeave?.();
    if (!seen) onSeen?.();
    seen = true;
    onEnter?.();
  };
}
