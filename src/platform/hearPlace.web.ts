import type { LayoutChangeEvent } from 'react-native';

/**
 * For `onLayout` of a list. If a page is covered right after it was scrolled, its list receives position 0 and renders
 * only its first rows, so the user would return to an empty page. This reports the real position when the page is
 * visible again.
 */
export function hearPlace({ nativeEvent }: LayoutChangeEvent) {
  const view = (nativeEvent as unknown as { target?: HTMLElement }).target;
  if (view?.scrollTop || view?.scrollLeft) view.dispatchEvent(new Event('scroll'));
}
