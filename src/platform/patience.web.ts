import type { Patience } from './patience';

const CONTROLS = 'button, a[href], input, [tabindex="0"]';
const MODIFIERS = new Set(['Shift', 'Control', 'Alt', 'Meta']);

export const patience: Patience = {
  wait(view, ms, go) {
    const box = view as unknown as HTMLElement;
    const left = document.activeElement as HTMLElement | null;
    const listening = new AbortController();
    const { signal } = listening;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isPointedAt = false;
    /**
     * Whether the user has entered the view, pressed a key other than Tab, or clicked elsewhere. After that, Tab no
     * longer moves the focus into the view.
     */
    let isPassed = false;
    let back = left;

    const isInside = () => box.contains(document.activeElement);
    const hold = () => clearTimeout(timer);
    const run = () => {
      hold();
      if (!isPointedAt && !isInside()) timer = setTimeout(go, ms);
    };
    const pass = () => {
      if (isPassed || isInside()) return;
      isPassed = true;
      run();
    };

    const pressInside = (event: KeyboardEvent, controls: HTMLElement[]) => {
      if (event.key === 'Escape') {
        event.preventDefault();
        event.stopImmediatePropagation(); // Keep Escape from also closing the content below.
        go();
      } else if (event.key === 'Tab' && document.activeElement === controls.at(event.shiftKey ? 0 : -1)) {
        // Return to the previous element. With Tab, the browser then moves on to the next one.
        if (event.shiftKey) event.preventDefault();
        back?.focus({ preventScroll: true });
      }
    };
    const press = (event: KeyboardEvent) => {
      if (MODIFIERS.has(event.key)) return;
      const controls = Array.from(box.querySelectorAll<HTMLElement>(CONTROLS));
      if (isInside()) return pressInside(event, controls);
      if (event.key !== 'Tab' || event.shiftKey || isPassed || !controls[0] || box.closest('[inert]')) return pass();
      event.preventDefault();
      isPassed = true;
      back = document.activeElement as HTMLElement | null;
      controls[0].focus({ preventScroll: true });
    };
    const point = (isThere: boolean) => () => {
      if (isPointedAt === isThere) return;
      isPointedAt = isThere;
      run();
    };

    document.addEventListener('keydown', press, { capture: true, signal });
    document.addEventListener('pointerdown', pass, { capture: true, signal });
    // Don't use "pointerenter", because the mouse may already be where the view appears.
    box.addEventListener('pointermove', point(true), { signal });
    box.addEventListener('pointerleave', point(false), { signal });
    box.addEventListener('focusin', hold, { signal });
    box.addEventListener('focusout', () => setTimeout(() => !signal.aborted && run()), { signal });

    // For keyboard users, the countdown only starts with their next key press, because they have to press a key to
    // reach the view.
    if (!box.querySelector(CONTROLS) || !left?.matches(':focus-visible')) run();

    return () => {
      hold();
      listening.abort();
      if (isPassed && document.activeElement === document.body) back?.focus({ preventScroll: true });
    };
  },
  // Don't use `:focus`, because it also matches a button that was clicked with the mouse.
  isNeeded: async (view) => !!(view as unknown as HTMLElement | null)?.querySelector(':focus-visible'),
};
