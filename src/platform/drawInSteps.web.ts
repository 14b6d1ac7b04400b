import { startTransition, type Component } from 'react';
import type { FlatList } from 'react-native';

/**
 * For a list that has been mounted. Once the user scrolls, further rows are drawn a few milliseconds at a time between the
 * frames, however tall they are, and show when they are whole. The list's own way draws them at a stretch, which is quicker
 * at first, but holds up the scrolling.
 */
export function drawInSteps(list: FlatList | null) {
  const inner = (list as { _listRef?: Component } | null)?._listRef;
  const view = list?.getScrollableNode?.() as HTMLElement | undefined;
  if (!inner || !view) return;
  const { setState } = inner;
  let isDrawing = false;
  // Each asks for the rows that are due by then, so of those that wait for a step to end the last one does.
  let next: Parameters<typeof setState> | undefined;
  const draw = ([change, done]: Parameters<typeof setState>) => {
    isDrawing = true;
    const end = () => {
      done?.();
      // The browser shows these rows before more come: together they would hold it up.
      requestAnimationFrame(() => {
        isDrawing = false;
        if (next) draw(next);
      });
    };
    next = undefined;
    startTransition(() => setState.call(inner, change, end));
  };
  const begin = () => {
    inner.setState = (...change: Parameters<typeof setState>) => {
      if (isDrawing) next = change;
      else draw(change);
    };
  };
  view.addEventListener('scroll', begin, { once: true });
}
