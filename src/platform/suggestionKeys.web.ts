import type { watchSuggestionKeys as watch } from './suggestionKeys';

const STEPS: Record<string, 1 | -1> = { ArrowDown: 1, ArrowUp: -1 };

export const watchSuggestionKeys: typeof watch = (keys) => {
  const press = (event: KeyboardEvent) => {
    if (!(event.target instanceof HTMLInputElement) || event.isComposing) return;
    const step = STEPS[event.key];
    if (step) keys.move(step);
    else if (event.key !== 'Enter' || !keys.choose()) return;
    event.preventDefault();
    event.stopPropagation();
  };
  // In the capture phase, before the text field handles Return.
  window.addEventListener('keydown', press, true);
  return () => window.removeEventListener('keydown', press, true);
};
