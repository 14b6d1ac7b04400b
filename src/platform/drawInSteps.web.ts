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
  const begin = () => {
    inner.setState = (...change: Parameters<typeof setState>) => startTransition(() => setState.apply(inner, change));
  };
  view.addEventListener('scroll', begin, { once: true });
}
