import { useRef, type RefObject } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';

/**
 * Returns an `onLayout` handler for a view with the phone field, its error message and the consent to text messages.
 * When one of these appears while the user types, it scrolls the page to its end, because the keyboard would cover them.
 */
export function usePhoneNotes(page: RefObject<ScrollView | null>) {
  const keyboard = useKeyboardHeight();
  const before = useRef(Infinity);
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!layout.height) return; // hidden
    if (keyboard && layout.height > before.current) page.current?.scrollToEnd();
    before.current = layout.height;
  };
}
