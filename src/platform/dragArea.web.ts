import type { GestureResponderEvent, ViewStyle } from 'react-native';
import type { dragArea as phones } from './dragArea';

const scrolls = (element: Element) =>
  element.scrollHeight > element.clientHeight && ['auto', 'scroll'].includes(getComputedStyle(element).overflowY);

export const dragArea: typeof phones = {
  // Else the browser scrolls the page with the finger, and tells the app no more about it.
  style: { touchAction: 'none', userSelect: 'none' } as ViewStyle,
  // A frame that only hides its rest is scrolled by the browser to a field outside it that gets the focus.
  frame: { overflow: 'clip' } as unknown as ViewStyle,
  isTaken(event: GestureResponderEvent) {
    const area = event.currentTarget as unknown as Element | null;
    let element = event.target as unknown as Element | null;
    for (; element && element !== area; element = element.parentElement) {
      if (['TEXTAREA', 'INPUT'].includes(element.tagName) || scrolls(element)) return true;
    }
    return false;
  },
  swallowClick() {
    const stop = (click: Event) => click.stopPropagation();
    addEventListener('click', stop, { capture: true, once: true });
    setTimeout(() => removeEventListener('click', stop, { capture: true }));
  },
};
