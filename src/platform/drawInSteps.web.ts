import { startTransition, type Component } from 'react';
import type { FlatList } from 'react-native';

/**
 * For the `ref` of a list. Further rows are drawn a few milliseconds at a time between the frames of the scrolling, however
 * tall they are, and show once they are whole. The list's own way draws them at a stretch, which holds up the screen.
 */
export function drawInSteps(list: FlatList | null) {
  const inner = (list as { _listRef?: Component } | null)?._listRef;
  if (!inner || Object.hasOwn(inner, 'setState')) return;
  const { setState } = inner;
  inner.setState = (...change: Parameters<typeof setState>) => startTransition(() => setState.apply(inner, change));
}
