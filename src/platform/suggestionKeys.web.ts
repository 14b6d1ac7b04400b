import { isComposing } from './composing';
import type { watchSuggestionKeys as watch } from './suggestionKeys';

const STEPS: Record<string, 1 | -1> = { ArrowDown: 1, ArrowUp: -1 };

export const watchSuggestionKeys: typeof watch = (keys) => {
  const press = (event: KeyboardEvent) => {
    const isInField = event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement;
    // With Shift, the arrow keys select text and Return adds a line.
    if (!isInField || isComposing(event) || event.shiftKey) return;
    const step = STEPS[event.key];
    if (step) {
      keys.move(step);
      requestAnimationFrame(() =>
        document.querySelector('[aria-current="true"]')?.scrollIntoView({ block: 'nearest' }),
      );
    } else {
      const { value, selectionEnd } = event.target;
      if (event.key !== 'Enter' || !keys.choose(value.slice(0, selectionEnd ?? undefined))) return;
    }
    event.preventDefault();
    event.stopPropagation();
  };
  // Listen in the capture phase, before the text field handles Return.
  window.addEventListener('keydown', press, true);
  return () => window.removeEventListener('keydown', press, true);
};
