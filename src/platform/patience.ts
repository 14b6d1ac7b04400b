import { AccessibilityInfo, type View } from 'react-native';

/** Gives whoever needs longer the time to reach what goes by itself. */
export interface Patience {
  /**
   * Calls `go` once `ms` have passed in which the user is neither at the view nor on the way there, unless the returned
   * function has ended it. In a browser the Tab key comes to the view next, and goes on from where it was.
   */
  wait(view: View, ms: number, go: () => void): () => void;
}

/** So long it takes to hear what has come, and to find its button by swiping. */
const LISTENING_MS = 20_000;

export const patience: Patience = {
  wait(_view, ms, go) {
    let timer: ReturnType<typeof setTimeout> | undefined = setTimeout(go, ms);
    const end = () => {
      clearTimeout(timer);
      timer = undefined;
    };
    const stay = (isListening: boolean) => {
      if (!isListening || !timer) return;
      end();
      timer = setTimeout(go, ms + LISTENING_MS);
    };
    AccessibilityInfo.isScreenReaderEnabled().then(stay, () => {});
    return end;
  },
};
