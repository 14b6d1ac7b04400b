import * as native from 'expo-splash-screen';

/** The app's sign on its colour. It is there before any of the app's code, and covers the app until that has something to show. */
export interface StartPicture {
  /** Called first of all: the system would take the picture away with the first thing that is drawn. */
  keep(): void;
  isShown(): boolean;
  /** For how many milliseconds the user has looked at it. */
  age(): number;
  /** Lays the app open: at once when what is below stands there already, else when there has been time to draw it. */
  leave(isDrawn?: boolean): void;
  /** Settles when the app lies open. */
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
    if (left) return;
    left = Date.now();
    native.hide();
    // Whatever waits for this would hold up the first frame. In the background there is none.
    const timer = setTimeout(open, 500);
    requestAnimationFrame(() => {
      clearTimeout(timer);
      setTimeout(open);
    });
  },
  hasLeft: new Promise((resolve) => (open = resolve)),
};
