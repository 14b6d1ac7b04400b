import type { PageMover } from './pageMover';

/** A page takes this long to come in, so that no two are turned at once. */
const TURN_MS = 350;
/** After such a pause a new movement begins. */
const PAUSE_MS = 150;
const SMALLEST = 4;

/**
 * Turns one page for each notch of a wheel or stroke on a pad. By itself the browser would fall back to the same page
 * after a notch. What a pad sends after the fingers have left it grows weaker, and turns nothing more.
 */
export function turnByWheel(view: HTMLElement, pages: PageMover) {
  let last = { at: -Infinity, strength: 0 };
  let turned = -Infinity;

  const wheel = (event: WheelEvent) => {
    if (event.ctrlKey || Math.abs(event.deltaX) > Math.abs(event.deltaY)) return;
    event.preventDefault();
    const strength = Math.abs(event.deltaY);
    const isNew = event.timeStamp - last.at > PAUSE_MS || strength >= last.strength;
    last = { at: event.timeStamp, strength };
    if (!isNew || strength < SMALLEST || event.timeStamp - turned < TURN_MS) return;
    turned = event.timeStamp;
    pages.turn(Math.sign(event.deltaY));
  };
  view.addEventListener('wheel', wheel, { passive: false });
  return () => view.removeEventListener('wheel', wheel);
}
