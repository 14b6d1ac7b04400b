import type { LayoutChangeEvent } from 'react-native';

/**
 * For `onLayout` of a list. When a page is covered right after it was scrolled, its list hears that it stands at the top,
 * and would draw its first rows only: the user comes back to an empty page. So it hears its place again once it is seen.
 */
export function hearPlace({ nativeEvent }: LayoutChangeEvent) {
  const view = (nativeEvent as unknown as { target?: HTMLElement }).target;
  if (view?.scrollTop || view?.scrollLeft) view.dispatchEvent(new Event('scroll'));
}
