import { afterLayout, DIALOG, enterPage } from './enterPage';
import { nameOf } from './pageName';

const CONTROLS = 'button, a[href], input, textarea, [tabindex="0"]';

let stopWatching = () => {};

/**
 * Call when an element gets focus. If it is a control that the keyboard has reached, this keeps the focus there when the
 * control is disabled ("Thanked!"), or moves it to the control before when it disappears ("Accept", "Show more").
 * Otherwise, the user would be back at the top of the page.
 */
export function keepPlace({ target }: FocusEvent) {
  stopWatching();
  const control = target as HTMLElement;
  const page = control.closest<HTMLElement>(`${DIALOG}, [data-screen]`);
  if (!page || !control.matches(':focus-visible') || control.matches('input, textarea')) return;
  const controls = Array.from(page.querySelectorAll<HTMLElement>(CONTROLS));
  const at = controls.indexOf(control);
  if (at < 0) return;

  const name = nameOf(page);
  const isLost = () => document.activeElement === document.body && page.isConnected && !page.closest('[inert]');
  const restore = () => {
    const before = nameOf(page) === name ? controls.slice(0, at).reverse() : [];
    for (const one of before) if (one.isConnected && isLost()) one.focus({ preventScroll: true });
    if (isLost()) enterPage(page);
  };
  const observer = new MutationObserver(() => {
    if (!control.isConnected) {
      stopWatching();
      afterLayout(() => afterLayout(restore)); // What has opened instead may take the focus itself.
    } else if (control.hasAttribute('disabled')) {
      control.removeAttribute('disabled'); // `aria-disabled` stays, and the app ignores presses.
      if (isLost()) control.focus({ preventScroll: true });
    }
  });
  observer.observe(document.body, { subtree: true, childList: true });
  observer.observe(control, { attributeFilter: ['disabled'] });
  stopWatching = () => observer.disconnect();
}
