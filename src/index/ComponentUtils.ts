import type { View } from 'react-native';

type Native = Pick<View, 'measure' | 'measureInWindow'>;

export const ComponentUtils = {
  /** Returns a view's position in its parent, its size and its position on the screen. */
  measure: (view: Native) =>
    new Promise<{ x: number; y: number; w: number; h: number; pageX: number; pageY: number }>((resolve) => {
      view.measure((x, y, w, h, pageX, pageY) => resolve({ x, y, w, h, pageX, pageY }));
    }),

  measureInWindow: (view: Native) =>
    new Promise<{ x: number; y: number; w: number; h: number }>((resolve) => {
      view.measureInWindow((x, y, w, h) => resolve({ x, y, w, h }));
    }),

  async measureLayout(view: Native) {
    const { x, y, w, h } = await ComponentUtils.measure(view);
    return { x, y, w, h };
  },

  measureHeightAsync: async (view: Native) => (await ComponentUtils.measure(view)).h,
  measureWidthAsync: async (view: Native) => (await ComponentUtils.measure(view)).w,
};
