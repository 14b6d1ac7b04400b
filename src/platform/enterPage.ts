import { nameOf } from './pageName';

export const DIALOG = '[role="dialog"], [role="alertdialog"]';

/**
 * Runs `work` after the next layout, because focusing an element while a screen renders would force an extra layout.
 */
export const afterLayout = (work: () => void) => requestAnimationFrame(() => setTimeout(work));

/** Returns the top screen, which is the last one that isn't covered. */
export const inFront = () => Array.from(document.querySelectorAll<HTMLElement>('[data-screen]:not([inert])')).at(-1);

const isList = (element: HTMLElement) => /auto|scroll/.test(getComputedStyle(element).overflowY);

/** Scrolls a focused element out from under headers and bars, which the browser doesn't take into account. */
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
 * Moves the focus to the start of a page that has just opened, so that screen readers announce it. Screens and dialogs
 * already have a name; any other element gets one here. Pass `isEntered` if an element on the page already has focus
 * and should keep it.
 */
export function enterPage(page: HTMLElement, isEntered = false) {
  const dialog = page.matches(DIALOG) ? page : page.querySelector<HTMLElement>(DIALOG);
  const start = dialog ?? page;
  if (!start.role) start.role = 'group';
  // Update the name each time, because the element may show something else by now.
  const name = start.role === 'group' && nameOf(start);
  if (name) start.setAttribute('aria-label', name);

  if (isEntered) return;
  if (!start.hasAttribute('tabindex')) start.tabIndex = -1;
  start.style.outlineStyle = 'none';
  start.focus({ preventScroll: true });
}
