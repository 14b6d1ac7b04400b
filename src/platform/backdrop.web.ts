import type { Backdrop } from './backdrop';

export const backdrop: Backdrop = {
  set(colour, dark) {
    const { style } = document.documentElement;
    style.backgroundColor = colour;
    // Scroll bars, pickers and filled-in fields follow this.
    style.colorScheme = dark ? 'dark' : 'light';
  },
};
