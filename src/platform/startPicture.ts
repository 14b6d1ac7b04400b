import * as native from 'expo-splash-screen';

/** The splash screen. It is visible before the app's code runs, and until the app has rendered something. */
export interface StartPicture {
  /** Call this first. Otherwise, the system hides the splash screen on the first render. */
  keep(): void;
  isShown(): boolean;
  /** How long it has been visible, in milliseconds. */
  age(): number;
  /** Hides the splash screen. Browsers first wait until the app has rendered, unless `isDrawn` is true. */
  leave(isDrawn?: boolean): void;
  /** Resolves once `leave` has been called. The splash screen may still be visible for a moment. */
  hasLeft: Promise<void>;
}

const began = Date.now();
let left = 0;
let open = () => {};

export const startPicture: StartPicture = {
  keep() {
    native.setOptions({ fade: true, duration: 300 });
    void native.preventAutoHideAsync().catch(() => {});
  },
  isShown: () => !left,
  age: () => (left || Date.now()) - began,
  leave() {
    // iOS shows the splash screen again in each new window, so hide it each time.
    native.hide();
    if (left) return;
    left = Date.now();
    // Set a timeout, because there are no frames in the background, and everything that waits for `hasLeft` would be
    // blocked.
    const timer = setTimeout(open, 500);
    requestAnimationFrame(() => {
      clearTimeout(timer);
      setTimeout(open);
    });
  },
  hasLeft: new Promise((resolve) => (open = resolve)),
};
