import type { PageMover } from './pageMover';

const STEPS: Record<string, number> = { ArrowDown: 1, PageDown: 1, ArrowUp: -1, PageUp: -1, Home: -Infinity };

const wantsKeys = (target: EventTarget | null) =>
  target instanceof Element && !!target.closest('input, textarea, select, [contenteditable], [role=dialog]');

/** Turns pages with the scroll keys, unless the focused element uses them. */
export function turnByKeys(pages: PageMover) {
  const press = (event: KeyboardEvent) => {
    const step = STEPS[event.key];
    if (!step || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey || wantsKeys(event.target)) {
      return;
    }
    event.preventDefault();
    pages.turn(step);
  };
  globalThis.addEventListener('keydown', press);
  return () => globalThis.removeEventListener('keydown', press);
}
