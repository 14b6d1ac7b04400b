import { startTransition, type Component } from 'react';
import type { FlatList } from 'react-native';

/**
 * Keeps a mounted list scrolling smoothly. Once the user scrolls, further rows render in slices of a few milliseconds
 * between frames, and appear when they are complete. By default, the list would render them in one go, which is faster
 * but blocks scrolling.
 */
export function drawInSteps(list: FlatList | null) {
  const inner = (list as { _listRef?: Component } | null)?._listRef;
  const view = list?.getScrollableNode?.() as HTMLElement | undefined;
  if (!inner || !view) return;
  const { setState } = inner;
  let isDrawing = false;
  // Each update includes the previous ones, so only the last one has to run.
  let next: Parameters<typeof setState> | undefined;
  const draw = ([change, done]: Parameters<typeof setState>) => {
    isDrawing = true;
    const end = () => {
      done?.();
      // Let the browser paint these rows before rendering more.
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
