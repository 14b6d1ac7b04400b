import type { GestureResponderEvent, ViewStyle } from 'react-native';
import type { dragArea as phones } from './dragArea';

const scrolls = (element: Element) =>
  element.scrollHeight > element.clientHeight && ['auto', 'scroll'].includes(getComputedStyle(element).overflowY);

export const dragArea: typeof phones = {
  // Keeps the browser from scrolling the page during a drag, which would end the drag.
  style: { touchAction: 'none', userSelect: 'none' } as ViewStyle,
  // With `hidden`, the browser would scroll the frame to show a focused field outside it.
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
