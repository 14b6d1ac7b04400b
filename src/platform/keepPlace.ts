import { afterLayout, DIALOG, enterPage, inFront } from './enterPage';
import { nameOf } from './pageName';

const CONTROLS = 'button, a[href], input, textarea, [tabindex="0"]';
/** Includes `aria-modal`, because a modal gets its role only after its first field has taken the focus. */
const MODAL = `${DIALOG}, [aria-modal="true"]`;

/** For each screen, the element that last got focus through the keyboard. */
const reachedIn = new WeakMap<Element, HTMLElement>();
let stopWatching = () => {};

const isLost = () => document.activeElement === document.body;

/**
 * Returns the focus to the top screen after a dialog has closed, if the control that opened the dialog no longer
 * exists. For example, it may have been in a menu.
 */
function returnToScreen() {
  const screen = isLost() && inFront();
  if (!screen) return;
  reachedIn.get(screen)?.focus({ preventScroll: true });
  if (isLost()) enterPage(screen);
}

/**
 * Call this when an element gets focus. If the user reached the element with the keyboard, this keeps them from losing
 * their place on the page. An element that is disabled when pressed ("Thanked!") keeps the focus. If the element
 * disappears ("Accept", "Show more"), the control before it gets the focus.
 */
export function keepPlace({ target }: FocusEvent) {
  stopWatching();
  const element = target as HTMLElement;
  const modal = element.closest<HTMLElement>(MODAL);
  const page = modal ?? inFront(); // Don't use `closest`, because a screen's header isn't inside the screen's element.
  if (!page || !element.matches(':focus-visible')) return;
  if (!modal) reachedIn.set(page, element);
  const controls = Array.from(page.querySelectorAll<HTMLElement>(CONTROLS));
  const before = controls.slice(0, Math.max(0, controls.indexOf(element))).reverse();
  const name = nameOf(page);

  const restore = () => {
    if (!page.isConnected) return returnToScreen();
    // After a text field disappears, the app itself decides which element gets the focus.
    if (page.closest('[inert]') || element.matches('input, textarea')) return;
    if (nameOf(page) === name) {
      for (const control of before) if (isLost() && control.isConnected) control.focus({ preventScroll: true });
    }
    if (isLost()) enterPage(page);
  };
  const observer = new MutationObserver(() => {
    if (!element.isConnected) {
      stopWatching();
      afterLayout(() => afterLayout(restore)); // Wait, because a newly opened dialog or page may take the focus itself.
    } else if (element.hasAttribute('disabled')) {
      element.removeAttribute('disabled'); // `aria-disabled` stays, and the app ignores presses.
      if (isLost()) element.focus({ preventScroll: true });
    }
  });
  observer.observe(document.body, { subtree: true, childList: true });
  observer.observe(element, { attributeFilter: ['disabled'] });
  stopWatching = () => observer.disconnect();
}
