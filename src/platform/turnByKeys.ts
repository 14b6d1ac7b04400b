const STEPS: Record<string, number> = { ArrowDown: 1, PageDown: 1, ArrowUp: -1, PageUp: -1, Home: -Infinity };

/** Whoever has the focus and wants these keys keeps them. */
const wantsKeys = (target: EventTarget | null) =>
  target instanceof Element && !!target.closest('input, textarea, select, [contenteditable], [role=dialog]');

/** Turns pages by the keys that scroll, wherever the focus is. */
export function turnByKeys(view: HTMLElement) {
  /** Where the pages are going, so that quick presses add up. */
  let target: number | null = null;
  const arrived = () => void (target = null);
  const press = (event: KeyboardEvent) => {
    const step = STEPS[event.key];
    if (!step || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey || wantsKeys(event.target)) {
      return;
    }
    event.preventDefault();
    const { clientHeight: height, scrollTop, scrollHeight } = view;
    const page = (target ?? Math.round(scrollTop / height)) + step;
    target = Math.max(0, Math.min(page, Math.round(scrollHeight / height) - 1));
    view.scrollTo({ top: target * height, behavior: 'smooth' });
  };
  globalThis.addEventListener('keydown', press);
  view.addEventListener('scrollend', arrived);
  return () => {
    globalThis.removeEventListener('keydown', press);
    view.removeEventListener('scrollend', arrived);
  };
}
