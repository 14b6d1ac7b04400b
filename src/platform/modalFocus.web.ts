import { afterLayout, enterPage, inFront } from './enterPage';
import type { ModalFocus } from './modalFocus';
import { followName } from './pageName';

/** Returns the elements below a layer, except for banners, which stay focusable. */
function elementsBelow(layer: HTMLElement) {
  const found: HTMLElement[] = [];
  for (let at = layer.previousElementSibling; at; at = at.previousElementSibling) {
    if (at instanceof HTMLElement && !at.inert && at.role !== 'alert') found.push(at);
  }
  return found;
}

export const modalFocus: ModalFocus = {
  isInField: () => !!document.activeElement?.matches('input, textarea'),

  mark() {
    const before = document.activeElement as HTMLElement | null;
    return () => {
      if (document.activeElement === document.body) before?.focus({ preventScroll: true });
    };
  },

  hold(view, layer) {
    const sheet = view as unknown as HTMLElement;
    const whole = (layer as unknown as HTMLElement | undefined) ?? sheet;
    const before = document.activeElement as HTMLElement | null;
    const covered = layer ? elementsBelow(whole) : [];
    for (const element of covered) element.inert = true;
    const heading = () => sheet.querySelector('h1, h2, [role="heading"]')?.textContent;
    const unname = sheet.hasAttribute('aria-label') ? undefined : followName(sheet, heading);
    let isOpen = true;
    afterLayout(() => isOpen && enterPage(sheet, sheet.contains(document.activeElement)));

    return () => {
      isOpen = false;
      unname?.();
      for (const element of covered) element.inert = false;
      const isLost = () => whole.contains(document.activeElement) || document.activeElement === document.body;
      if (!isLost()) return;
      // Skip elements on covered pages. They can't be focused, but the browser would compute the layout to find that
      // out.
      if (before?.isConnected && !before.closest('[inert]')) before.focus({ preventScroll: true });
      else {
        // If a screen has opened from the sheet, focus it.
        afterLayout(() => {
          const next = isLost() && inFront();
          if (next) enterPage(next);
        });
      }
    };
  },
};
