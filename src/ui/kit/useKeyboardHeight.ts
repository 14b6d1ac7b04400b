import { useEffect, useState } from 'react';
import { shell } from '@/platform/shell';

/** How much of the window the keyboard covers. The window keeps its height, so what the user writes has to make room. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => shell.onKeyboard((_open, covered) => setHeight(covered)), []);
  return height;
}
