const DIALOG = '[role="dialog"], [role="alertdialog"]';

/** To focus something while a screen is being drawn, the browser would have to lay it out at once, and soon again. */
export const afterLayout = (work: () => void) => requestAnimationFrame(() => setTimeout(work));

/**
 * Moves the keyboard to the start of what has just opened in a browser. A dialog is named after its heading, so that a
 * screen reader says what has come up. A text field that has the keyboard already keeps it: then the page `isEntered`.
 */
export function enterPage(page: HTMLElement, isEntered = false) {
  const dialog = page.matches(DIALOG) ? page : page.querySelector<HTMLElement>(DIALOG);
  const heading = dialog?.querySelector('h1, h2, [role="heading"]')?.textContent;
  if (dialog && heading && !dialog.hasAttribute('aria-label')) dialog.setAttribute('aria-label', heading);

  const start = dialog ?? page;
  if (isEntered) return;
  if (!start.hasAttribute('tabindex')) start.tabIndex = -1;
  start.style.outlineStyle = 'none';
  start.focus({ preventScroll: true });
}
