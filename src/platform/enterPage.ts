import { nameOf } from './pageName';

export const DIALOG = '[role="dialog"], [role="alertdialog"]';

/** To focus something while a screen is being drawn, the browser would have to lay it out at once, and soon again. */
export const afterLayout = (work: () => void) => requestAnimationFrame(() => setTimeout(work));

/** The screen on top: the last that nothing covers. */
export const inFront = () => Array.from(document.querySelectorAll<HTMLElement>('[data-screen]:not([inert])')).at(-1);

/**
 * Moves the keyboard to the start of what has just opened in a browser, so that a screen reader says what has come up:
 * screens and dialogs have their names, other parts get one. A text field that has the keyboard already keeps it: then
 * the page `isEntered`.
 */
export function enterPage(page: HTMLElement, isEntered = false) {
  const dialog = page.matches(DIALOG) ? page : page.querySelector<HTMLElement>(DIALOG);
  const start = dialog ?? page;
  if (!start.role) start.role = 'group';
  // It can show something else the next time.
  const name = start.role === 'group' && nameOf(start);
  if (name) start.setAttribute('aria-label', name);

  if (isEntered) return;
  if (!start.hasAttribute('tabindex')) start.tabIndex = -1;
  start.style.outlineStyle = 'none';
  start.focus({ preventScroll: true });
}
