import type { ModalFocus } from './modalFocus';

const CONTROLS = 'button, a[href], input, textarea, iframe, [tabindex="0"]';

export const modalFocus: ModalFocus = {
  hold(view) {
    const sheet = view as unknown as HTMLElement;
    const before = document.activeElement as HTMLElement | null;
    const isHere = () => sheet.contains(document.activeElement) || document.activeElement === document.body;
    sheet.focus({ preventScroll: true });

    // What stands above the sheet keeps its keys.
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Tab' || !isHere()) return;
      const controls = Array.from(sheet.querySelectorAll<HTMLElement>(CONTROLS));
      const at = controls.indexOf(document.activeElement as HTMLElement);
      const next = event.shiftKey ? (at > 0 ? at - 1 : controls.length - 1) : (at + 1) % controls.length;
      controls[next]?.focus();
      event.preventDefault();
    };
    document.addEventListener('keydown', onKey);
    return () => {
      document.removeEventListener('keydown', onKey);
      if (isHere()) before?.focus({ preventScroll: true });
    };
  },
};
