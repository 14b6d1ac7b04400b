import { afterLayout, DIALOG, enterPage, inFront } from './enterPage';
import { nameOf } from './pageName';

const CONTROLS = 'button, a[href], input, textarea, [tabindex="0"]';
/** A modal gets its role only after its first field has taken the focus. */
const MODAL = `${DIALOG}, [aria-modal="true"]`;

/** The element of each screen that the keyboard reached last. */
const reachedIn = new WeakMap<Element, HTMLElement>();
let stopWatching = () => {};

const isLost = () => document.activeElement === document.body;

/** Returns the focus to the front screen, for example from a dialog that was opened from a menu that has closed. */
function returnToScreen() {
  const screen = isLost() && inFront();
  if (!screen) return;
  reachedIn.get(screen)?.focus({ preventScroll: true });
  if (isLost()) enterPage(screen);
}

/**
 * Call when an element gets focus. If the keyboard has reached it, this keeps the focus there when the element is
 * disabled ("Thanked!"), or moves it to the control before when the element disappears ("Accept", "Show more").
 * Otherwise, the user would be back at the top of the page.
 */
export function keepPlace({ target }: FocusEvent) {
  stopWatching();
  const element = target as HTMLElement;
  const modal = element.closest<HTMLElement>(MODAL);
  const page = modal ?? inFront(); // Headers are outside their screen.
  if (!page || !element.matches(':focus-visible')) return;
  if (!modal) reachedIn.set(page, element);
  const controls = Array.from(page.querySelectorAll<HTMLElement>(CONTROLS));
  const before = controls.slice(0, Math.max(0, controls.indexOf(element))).reverse();
  const name = nameOf(page);

  const restore = () => {
    if (!page.isConnected) return returnToScreen();
    // The app itself decides what follows a text field.
    if (page.closest('[inert]') || element.matches('input, textarea')) return;
    if (nameOf(page) === name) {
      for (const control of before) if (isLost() && control.isConnected) control.focus({ preventScroll: true });
    }
    if (isLost()) enterPage(page);
  };
  const observer = new MutationObserver(() => {
    if (!element.isConnected) {
      stopWatching();
      afterLayout(() => afterLayout(restore)); // What has opened instead may take the focus itself.
    } else if (element.hasAttribute('disabled')) {
      element.removeAttribute('disabled'); // `aria-disabled` stays, and the app ignores presses.
      if (isLost()) element.focus({ preventScroll: true });
    }
  });
  observer.observe(document.body, { subtree: true, childList: true });
  observer.observe(element, { attributeFilter: ['disabled'] });
  stopWatching = () => observer.disconnect();
}
