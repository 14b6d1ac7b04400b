import type { ignoreStrayTaps as phones } from './doubleTaps';

export const GRACE_MS = 500;

const DOUBLE_TAP_MS = 300;
const MAX_DISTANCE = 30;

function shield(place: string, ms: number) {
  const cover = document.createElement('div');
  cover.style.cssText = `position: fixed; z-index: 10000; ${place}`;
  cover.onmousedown = (event) => event.preventDefault(); // keeps the focus where it is
  document.body.append(cover);
  setTimeout(() => cover.remove(), ms);
}

export const startGrace = () => shield('inset: 0', GRACE_MS);

/** Place of the latest tap. */
let last = { x: 0, y: 0 };

export function ignoreSecondTap() {
  const size = 2 * MAX_DISTANCE;
  const place = `left: ${last.x - MAX_DISTANCE}px; top: ${last.y - MAX_DISTANCE}px; width: ${size}px; height: ${size}px`;
  shield(place, DOUBLE_TAP_MS);
}

/** The latest key press. Excludes repeats. */
let pressed: KeyboardEvent | undefined;

/**
 * While the user holds down Enter, browsers repeat the key press. The repeats could press a button that the first press
 * has displayed, such as "Yes, Delete", or send a comment right after the first press has completed a mention in it. So
 * this ignores them, except when they add lines to a text.
 */
function ignoreHeldEnter(event: KeyboardEvent) {
  if (!event.repeat) pressed = event;
  if (!event.repeat || event.key !== 'Enter') return;
  const { target } = event;
  if (target instanceof HTMLTextAreaElement && target === pressed?.target && !pressed.defaultPrevented) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** Maximum delay between the end of a touch and the browser's click event. */
const MAX_CLICK_DELAY_MS = 300;

export const ignoreStrayTaps: typeof phones = (watch) => {
  let isSame = () => true;
  /**
   * Set from the start of a touch until its click. Browsers send that click to whatever is under the finger when the
   * touch ends, even if the touch itself has just closed a sheet, or a long press has opened one.
   */
  let isSameAsTouched: (() => boolean) | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const touch = ({ touches }: TouchEvent) => {
    if (touches.length > 1) return;
    clearTimeout(timer);
    isSameAsTouched = watch();
  };
  const lift = () => void (timer = setTimeout(() => (isSameAsTouched = null), MAX_CLICK_DELAY_MS));

  const filter = (event: MouseEvent) => {
    last = { x: event.clientX, y: event.clientY };
    // `detail` counts successive clicks, so it is 2 for the second one of a double click.
    const isStray = isSameAsTouched?.() === false || (event.detail > 1 && !isSame());
    if (event.detail < 2) isSame = watch();
    if (event.type === 'click') isSameAsTouched = null;
    if (!isStray) return;
    event.stopPropagation();
    event.preventDefault();
  };
  document.addEventListener('touchstart', touch, { capture: true, passive: true });
  document.addEventListener('touchend', lift, true);
  document.addEventListener('touchcancel', lift, true);
  document.addEventListener('mousedown', filter, true);
  document.addEventListener('click', filter, true);
  window.addEventListener('keydown', ignoreHeldEnter, true);
  return {};
};
