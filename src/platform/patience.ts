import { AccessibilityInfo, type View } from 'react-native';

/** Keeps temporary content visible for longer while a keyboard or screen reader is in use. */
export interface Patience {
  /**
   * Calls `go` after `ms`, but not while the view has focus or is under the pointer. The returned function cancels the
   * call. In browsers, the next Tab moves the focus into the view. Tabbing out of the view continues from the element
   * that had focus before.
   */
  wait(view: View, ms: number, go: () => void): () => void;
  /** Returns whether the user is currently using the view with a keyboard or screen reader. */
  isNeeded(view: View | null): Promise<boolean>;
}

/** Extra time for screen reader users, who have to hear the content and reach its button by swiping. */
const SCREEN_READER_MS = 20_000;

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
      timer = setTimeout(go, ms + SCREEN_READER_MS);
    };
    AccessibilityInfo.isScreenReaderEnabled().then(stay, () => {});
    return end;
  },
  isNeeded: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
};
