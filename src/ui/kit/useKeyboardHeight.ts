import { useEffect, useState } from 'react';
import { shell } from '@/platform/shell';

/** How much of the window the keyboard covers. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => shell.onKeyboard((_open, covered) => setHeight(covered)), []);
  return height;
}
