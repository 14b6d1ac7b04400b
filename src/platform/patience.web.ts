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
    /** The user has been led there, or does not want to go. */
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
        event.stopImmediatePropagation(); // what lies beneath stays open
        go();
      } else if (event.key === 'Tab' && document.activeElement === controls.at(event.shiftKey ? 0 : -1)) {
        // From where the user was the browser itself goes on to what comes next.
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
    // Not "pointerenter": a mouse that rests where the view appears has come for something else.
    box.addEventListener('pointermove', point(true), { signal });
    box.addEventListener('pointerleave', point(false), { signal });
    box.addEventListener('focusin', hold, { signal });
    box.addEventListener('focusout', () => setTimeout(() => !signal.aborted && run()), { signal });

    // Whoever came by keyboard needs another key to get there, and has all the time for it.
    if (!box.querySelector(CONTROLS) || !left?.matches(':focus-visible')) run();

    return () => {
      hold();
      listening.abort();
      if (isPassed && document.activeElement === document.body) back?.focus({ preventScroll: true });
    };
  },
};
