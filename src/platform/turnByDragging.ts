import type { PageMover } from './pageMover';

/** In points. Shorter movements count as a click. */
const MAX_CLICK_DISTANCE = 6;
/** A page turns if it is dragged by this share of its height. */
const MIN_TURN = 0.2;
/** In points per ms. */
const MIN_FLING_SPEED = 0.4;
/** After this time without movement, releasing the mouse doesn't count as a fling. */
const MAX_FLING_DELAY_MS = 80;

/** Lets the mouse drag pages. Browsers already scroll for touch and pens. */
export function turnByDragging(view: HTMLElement, pages: PageMover) {
  let start: { y: number; top: number; page: number; added: number } | null = null;
  let last = { y: 0, at: 0, speed: 0 };
  let dragging = false;

  const down = (event: PointerEvent) => {
    if (event.pointerType !== 'mouse' || event.button !== 0) return;
    start = { y: event.clientY, top: view.scrollTop, page: pages.current(), added: pages.added };
    last = { y: event.clientY, at: event.timeStamp, speed: 0 };
  };

  const newPages = () => (start ? pages.added - start.added : 0);

  const move = (event: PointerEvent) => {
    if (!start) return;
    const distance = start.y - event.clientY;
    if (!dragging && Math.abs(distance) < MAX_CLICK_DISTANCE) return;
    if (!dragging) {
      dragging = true;
      pages.free();
      globalThis.getSelection()?.removeAllRanges();
    }
    const passed = event.timeStamp - last.at;
    if (passed > 0) last = { y: event.clientY, at: event.timeStamp, speed: (last.y - event.clientY) / passed };
    view.scrollTop = start.top + newPages() * view.clientHeight + distance;
  };

  const up = (event: PointerEvent) => {
    if (start && dragging) {
      const page = start.page + newPages();
      const moved = view.scrollTop / view.clientHeight - page;
      const speed = event.timeStamp - last.at < MAX_FLING_DELAY_MS ? last.speed : 0;
      const turns =
        Math.abs(speed) > MIN_FLING_SPEED ? Math.sign(speed) === Math.sign(moved) : Math.abs(moved) > MIN_TURN;
      pages.goTo(page + (turns ? Math.sign(moved) : 0), true);
      // Prevent a click on the element under the mouse.
      const noClick = (click: Event) => click.stopPropagation();
      view.addEventListener('click', noClick, { capture: true, once: true });
      setTimeout(() => view.removeEventListener('click', noClick, { capture: true }));
    }
    start = null;
    dragging = false;
  };

  const noGhost = (event: Event) => event.preventDefault(); // Prevents the browser from dragging images and text.
  const listeners: [EventTarget, string, (event: never) => void][] = [
    [view, 'pointerdown', down],
    [view, 'dragstart', noGhost],
    [globalThis, 'pointermove', move],
    [globalThis, 'pointerup', up],
    [globalThis, 'pointercancel', up],
  ];
  for (const [target, name, listener] of listeners) target.addEventListener(name, listener as EventListener);
  return () => {
    for (const [target, name, listener] of listeners) target.removeEventListener(name, listener as EventListener);
  };
}
