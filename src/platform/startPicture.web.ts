import type { StartPicture } from './startPicture';

const FADE_MS = 300;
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
    Object.assign(leaving.style, { opacity: 0, pointerEvents: 'none' });
    setTimeout(() => leaving.remove(), matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : FADE_MS);
  },
  hasLeft: new Promise((resolve) => (picture ? (open = resolve) : resolve())),
};
