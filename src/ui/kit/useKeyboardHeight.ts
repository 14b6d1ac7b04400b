import { createContext, useContext, useEffect, useState } from 'react';
import { shell } from '@/platform/shell';

/** Provide `true` in a page that ends above the keyboard, so that its parts don't make space a second time. */
export const EndsAboveKeyboard = createContext(false);

/**
 * Returns the height of the window that the keyboard covers. The window doesn't shrink, so the content must make space.
 */
export function useKeyboardHeight() {
  const isDone = useContext(EndsAboveKeyboard);
  const [height, setHeight] = useState(0);
  useEffect(() => shell.onKeyboard((_open, covered) => setHeight(covered)), []);
  return isDone ? 0 : height;
}
