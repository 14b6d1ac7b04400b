import type { PageMover } from './pageMover';

/** Duration of a page turn. Further wheel events are ignored in the meantime. */
const TURN_MS = 350;
/** After a pause of this length, a new gesture begins. */
const GESTURE_PAUSE_MS = 150;
const MIN_DELTA = 4;

/**
 * Turns one page per notch of a mouse wheel, or per swipe on a trackpad. Without this, the browser would snap back to
 * the same page after a notch. After a swipe, trackpads continue to send events with decreasing values, which are
 * ignored.
 */
export function turnByWheel(view: HTMLElement, pages: PageMover) {
  let last = { at: -Infinity, strength: 0 };
  let turned = -Infinity;

  const wheel = (event: WheelEvent) => {
    if (event.ctrlKey || Math.abs(event.deltaX) > Math.abs(event.deltaY)) return;
    event.preventDefault();
    const strength = Math.abs(event.deltaY);
    const isNew = event.timeStamp - last.at > GESTURE_PAUSE_MS || strength >= last.strength;
    last = { at: event.timeStamp, strength };
    if (!isNew || strength < MIN_DELTA || event.timeStamp - turned < TURN_MS) return;
    turned = event.timeStamp;
    pages.turn(Math.sign(event.deltaY));
  };
  view.addEventListener('wheel', wheel, { passive: false });
  return () => view.removeEventListener('wheel', wheel);
}
