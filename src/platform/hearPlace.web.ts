import type { LayoutChangeEvent } from 'react-native';

/**
 * Pass this to a list as `onLayout`. If another page covers a list right after the user has scrolled it, the browser
 * reports scroll position 0. The list then renders only its first rows, so the user would return to an empty page. When
 * the list is visible again, this reports the actual position.
 */
export function hearPlace({ nativeEvent }: LayoutChangeEvent) {
  const view = (nativeEvent as unknown as { target?: HTMLElement }).target;
  if (view?.scrollTop || view?.scrollLeft) view.dispatchEvent(new Event('scroll'));
}
