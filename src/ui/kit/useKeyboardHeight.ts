import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { shell } from '@/platform/shell';

/** How much of the window the keyboard covers. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => shell.onKeyboard((_open, covered) => setHeight(covered)), []);
  return height;
}

/** How much room a page leaves for the keyboard at its lower edge. Android makes the window lower by itself. */
export function useKeyboardRoom() {
  const height = useKeyboardHeight();
  return Platform.OS === 'android' ? 0 : height;
}
