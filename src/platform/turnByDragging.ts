/** A press that moves less is a click. */
const CLICK = 6;
/** A page turns when it was dragged this far, as a share of its height, or let go at this speed, in points a ms. */
const FAR = 0.25;
const FAST = 0.4;

/** Lets a mouse pull pages as a finger does. Fingers and pens need no help: the browser scrolls with them. */
export function turnByDragging(view: HTMLElement) {
  let start: { y: number; top: number } | null = null;
  let last = { y: 0, at: 0, speed: 0 };
  let dragging = false;

  const snapAgain = () => void (view.style.scrollSnapType = 'y mandatory');

  const down = (event: PointerEvent) => {
    if (event.pointerType !== 'mouse' || event.button !== 0) return;
    start = { y: event.clientY, top: view.scrollTop };
    last = { y: event.clientY, at: event.timeStamp, speed: 0 };
  };

  const move = (event: PointerEvent) => {
    if (!start) return;
    const distance = start.y - event.clientY;
    if (!dragging && Math.abs(distance) < CLICK) return;
    if (!dragging) {
      dragging = true;
      view.removeEventListener('scrollend', snapAgain);
      view.style.scrollSnapType = 'none';
      globalThis.getSelection()?.removeAllRanges();
    }
    const passed = event.timeStamp - last.at;
    if (passed > 0) last = { y: event.clientY, at: event.timeStamp, speed: (last.y - event.clientY) / passed };
    view.scrollTop = start.top + distance;
  };

  const up = (event: PointerEvent) => {
    if (start && dragging) {
      const { clientHeight: height } = view;
      const from = Math.round(start.top / height);
      const moved = view.scrollTop / height - from;
      const speed = event.timeStamp - last.at < 80 ? last.speed : 0;
      const turns = Math.abs(speed) > FAST ? Math.sign(speed) === Math.sign(moved) : Math.abs(moved) > FAR;
      const top = (from + (turns ? Math.sign(moved) : 0)) * height;
      // Snapping at once would make the page jump there.
      if (Math.abs(view.scrollTop - top) < 1) snapAgain();
      else view.addEventListener('scrollend', snapAgain, { once: true });
      view.scrollTo({ top, behavior: 'smooth' });
      // What lies under the mouse now was not clicked.
      const noClick = (click: Event) => click.stopPropagation();
      view.addEventListener('click', noClick, { capture: true, once: true });
      setTimeout(() => view.removeEventListener('click', noClick, { capture: true }));
    }
    start = null;
    dragging = false;
  };

  const noGhost = (event: Event) => event.preventDefault(); // the browser's own dragging of pictures and texts

  view.addEventListener('pointerdown', down);
  view.addEventListener('dragstart', noGhost);
  globalThis.addEventListener('pointermove', move);
  globalThis.addEventListener('pointerup', up);
  globalThis.addEventListener('pointercancel', up);
  return () => {
    view.removeEventListener('pointerdown', down);
    view.removeEventListener('dragstart', noGhost);
    globalThis.removeEventListener('pointermove', move);
    globalThis.removeEventListener('pointerup', up);
    globalThis.removeEventListener('pointercancel', up);
  };
}
