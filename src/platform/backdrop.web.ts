import type { Backdrop } from './backdrop';

export const backdrop: Backdrop = {
  set(color, dark) {
    const { style } = document.documentElement;
    style.backgroundColor = color;
    document.body.style.backgroundColor = color; // Safari uses this color for its toolbars.
    // Applies to scroll bars, pickers and autofilled fields.
    style.colorScheme = dark ? 'dark' : 'light';
  },
};
