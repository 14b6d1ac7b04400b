import type { Backdrop } from './backdrop';

export const backdrop: Backdrop = {
  set(colour, dark) {
    const { style } = document.documentElement;
    style.backgroundColor = colour;
    // Applies to scroll bars, pickers and autofilled fields.
    style.colorScheme = dark ? 'dark' : 'light';
  },
};
