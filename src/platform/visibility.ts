interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface VisibilityListeners {
  /** Called the first time that at least half of the element is visible. */
  onSeen?(): void;
  /** Called whenever at least half of the element becomes visible. */
  onEnter?(): void;
  onLeave?(): void;
}

const shared = (start: number, length: number, end: number) =>
  Math.max(0, Math.min(start + length, end) - Math.max(start, 0));

export const shareInWindow = ({ x, y, width, height }: Box, window: { width: number; height: number }) =>
  width > 0 && height > 0 ? (shared(x, width, window.width) * shared(y, height, window.height)) / (width * height) : 0;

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
