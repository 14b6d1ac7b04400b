import type { StartPicture } from './startPicture';

const FADE_MS = 300;
/** Waits for a render that has been requested but hasn't happened yet. */
const whenDrawn = (then: () => void) =>
  'requestIdleCallback' in globalThis ? requestIdleCallback(then, { timeout: 500 }) : setTimeout(then, 100);

/** Calls back after the next frame. Uses a timeout, because pages in the background have no next frame. */
function inNextFrame(then: () => void) {
  const timer = setTimeout(then, 500);
  requestAnimationFrame(() => {
    clearTimeout(timer);
    setTimeout(then);
  });
}

let picture = document.getElementById('start');
let left = 0;
let open = () => {};

/** The splash screen is part of `public/index.html`. */
export const startPicture: StartPicture = {
  keep() {},
  isShown: () => !!picture,
  age: () => left || performance.now(),
  leave(isDrawn) {
    const leaving = picture;
    if (!leaving) return;
    picture = null;
    left = performance.now();
    leaving.style.pointerEvents = 'none';
    if (!isDrawn) open();
    (isDrawn ? inNextFrame : whenDrawn)(() => {
      open();
      leaving.style.opacity = '0';
      setTimeout(() => leaving.remove(), matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : FADE_MS);
    });
  },
  hasLeft: new Promise((resolve) => (picture ? (open = resolve) : resolve())),
};
