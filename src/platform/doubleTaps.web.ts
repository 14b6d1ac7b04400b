import type { ignoreStrayTaps as phones } from './doubleTaps';

export const GRACE_MS = 500;

export function startGrace() {
  const shield = document.createElement('div');
  shield.style.cssText = 'position: fixed; inset: 0; z-index: 10000';
  shield.onmousedown = (event) => event.preventDefault(); // keeps the focus where it is
  document.body.append(shield);
  setTimeout(() => shield.remove(), GRACE_MS);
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

export const ignoreStrayTaps: typeof phones = (watch) => {
  let isSame = () => true;
  const filter = (event: MouseEvent) => {
    // `detail` counts successive clicks, so it is 2 for the second one of a double click.
    if (event.detail < 2) isSame = watch();
    else if (!isSame()) {
      event.stopPropagation();
      event.preventDefault();
    }
  };
  document.addEventListener('mousedown', filter, true);
  document.addEventListener('click', filter, true);
  window.addEventListener('keydown', ignoreHeldEnter, true);
  return {};
};
