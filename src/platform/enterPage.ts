/** What the window is called until a screen names it. */
const APP = globalThis.document?.title;
const DIALOG = '[role="dialog"], [role="alertdialog"]';
const HEADING = 'h1, h2, [role="heading"]';

/** To focus something while a screen is being drawn, the browser would have to lay it out at once, and soon again. */
export const afterLayout = (work: () => void) => requestAnimationFrame(() => setTimeout(work));

/** The screen on top: the last that nothing covers. */
export const inFront = () => Array.from(document.querySelectorAll<HTMLElement>('[data-screen]:not([inert])')).at(-1);

/** Screens are called as their window is, others after their heading or their chosen tab. A card's heading opens it. */
function nameOf(page: HTMLElement) {
  if (page.role === 'main' && document.title !== APP) return document.title;
  const name = page.querySelector('h1:not([role="button"] *)') ?? page.querySelector('[aria-selected="true"], h1');
  return name?.textContent;
}

/**
 * Moves the keyboard to the start of what has just opened in a browser, and names it, so that a screen reader says what
 * has come up. A text field that has the keyboard already keeps it: then the page `isEntered`.
 */
export function enterPage(page: HTMLElement, isEntered = false) {
  const dialog = page.matches(DIALOG) ? page : page.querySelector<HTMLElement>(DIALOG);
  const start = dialog ?? page;
  const name = dialog ? dialog.querySelector(HEADING)?.textContent : nameOf(page);
  if (!start.role) start.role = 'group';
  // A screen can show something else the next time.
  if (name && (!dialog || !dialog.hasAttribute('aria-label'))) start.setAttribute('aria-label', name);

  if (isEntered) return;
  if (!start.hasAttribute('tabindex')) start.tabIndex = -1;
  start.style.outlineStyle = 'none';
  start.focus({ preventScroll: true });
}
