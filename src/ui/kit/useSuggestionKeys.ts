import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { useStable } from '@/core/useStable';
import { watchSuggestionKeys } from '@/platform/suggestionKeys';

interface Options<T> {
  results: readonly T[];
  choose(result: T): void;
  /**
   * Index of the row that Return selects if the user hasn't pressed an arrow key. By default, Return selects nothing in
   * that case.
   */
  first?: number;
  /**
   * Called on Return. Returns the index of the row to select, or -1. It may differ from `reached` if the user has typed
   * more since the results were requested.
   */
  correct?(reached: number, textBeforeCaret: string): number;
}

/**
 * Lets the arrow keys and Return select a suggestion while the text field keeps focus. Highlight the row with the
 * returned index, `reached`, and set `aria-current` on it, so that it scrolls into view. Does nothing on phones.
 */
export function useSuggestionKeys<T>({ results, choose, first = -1, correct }: Options<T>) {
  const [moved, setMoved] = useState<number>();
  const reached = moved ?? (Platform.OS === 'web' ? first : -1);

  const move = useStable((step: number) => {
    const from = Math.max(reached, step < 0 ? 0 : -1);
    setMoved((from + step + results.length) % results.length);
  });
  const chooseReached = useStable((textBeforeCaret: string) => {
    const result = results[correct ? correct(reached, textBeforeCaret) : reached];
    if (result) choose(result);
    return !!result;
  });
  const isOpen = results.length > 0;
  useEffect(
    () => (isOpen ? watchSuggestionKeys({ move, choose: chooseReached }) : undefined),
    [isOpen, move, chooseReached],
  );

  /** Call `restart` when the text changes, so that Return doesn't select a row that was meant for the earlier text. */
  return { reached, restart: useStable(() => setMoved(undefined)) };
}
