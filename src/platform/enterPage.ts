import { nameOf } from './pageName';

export const DIALOG = '[role="dialog"], [role="alertdialog"]';

/** To focus something while a screen is being drawn, the browser would have to lay it out at once, and soon again. */
export const afterLayout = (work: () => void) => requestAnimationFrame(() => setTimeout(work));

/** The screen on top: the last that nothing covers. */
export const inFront = () => Array.from(document.querySelectorAll<HTMLElement>('[data-screen]:not([inert])')).at(-1);

const isList = (element: HTMLElement) => /auto|scroll/.test(getComputedStyle(element).overflowY);

/** Brings what the Tab key has come to out from under a header or a bar, of which the browser knows nothing. */
export function showFocused(control: HTMLElement) {
  if (!control.matches(':focus-visible')) return;
  afterLayout(() => {
    let list = control.parentElement;
    while (list && !isList(list)) list = list.parentElement;
    if (!list || control !== document.activeElement) return;
    const { left, width, top, height } = control.getBoundingClientRect();
    const middle = top + height / 2;
    const seen = document.elementFromPoint(left + width / 2, middle);
    if (!seen || list.contains(seen)) return;
    const room = list.getBoundingClientRect();
    list.scrollTop += middle - (room.top + room.height / 2);
  });
}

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
