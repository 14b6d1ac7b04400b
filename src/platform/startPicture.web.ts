import type { StartPicture } from './startPicture';

const FADE_MS = 300;
/** What is to be seen next has only just been asked for. */
const whenDrawn = (then: () => void) =>
  'requestIdleCallback' in globalThis ? requestIdleCallback(then, { timeout: 500 }) : setTimeout(then, 100);

let picture = document.getElementById('start');
let left = 0;
let open = () => {};

/** Part of the page itself: `public/index.html`. */
export const startPicture: StartPicture = {
  keep() {},
  isShown: () => !!picture,
  age: () => left || performance.now(),
  leave() {
    const leaving = picture;
    if (!leaving) return;
    picture = null;
    left = performance.now();
    open();
    leaving.style.pointerEvents = 'none';
    whenDrawn(() => {
      leaving.style.opacity = '0';
      setTimeout(() => leaving.remove(), matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : FADE_MS);
    });
  },
  hasLeft: new Promise((resolve) => (picture ? (open = resolve) : resolve())),
};
