import { useEffect, useState } from 'react';
import { shell } from '@/platform/shell';

/**
 * Returns the height of the window that the keyboard covers. The window doesn't shrink, so the content must make space.
 */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => shell.onKeyboard((_open, covered) => setHeight(covered)), []);
  return height;
}
