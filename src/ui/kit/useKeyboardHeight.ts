import { createContext, useContext, useEffect, useState } from 'react';
import { shell } from '@/platform/shell';

/**
 * Provide `true` in a page that ends above the keyboard, so that its components don't also leave space for the
 * keyboard.
 */
export const EndsAboveKeyboard = createContext(false);

/** Returns how many points of the window the keyboard covers, so that the content can leave them free. */
export function useKeyboardHeight() {
  const isDone = useContext(EndsAboveKeyboard);
  const [height, setHeight] = useState(0);
  useEffect(() => shell.onKeyboard((_open, covered) => setHeight(covered)), []);
  return isDone ? 0 : height;
}
