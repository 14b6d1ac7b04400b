import type { sideKeys as phones } from './sideKeys';

const STEPS: Record<string, 1 | -1> = { ArrowRight: 1, ArrowLeft: -1 };

export const sideKeys: typeof phones = {
  listen(step) {
    const press = (event: KeyboardEvent) => {
      const by = STEPS[event.key];
      if (!by || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey) return;
      event.preventDefault(); // Otherwise, the browser would scroll too.
      step(by);
    };
    globalThis.addEventListener('keydown', press);
    return () => globalThis.removeEventListener('keydown', press);
  },
};
