import * as ScreenOrientation from 'expo-screen-orientation';
import * as Updates from 'expo-updates';
import { BackHandler, Keyboard, LayoutAnimation, Platform } from 'react-native';
import { settle } from './settle';
import { windowEdges } from './WindowEdges';
import { wrapRoot } from './wrapRoot';

/** What asked to go back: the device's or browser's own Back, or the Escape key of a browser. */
export type BackSource = 'back' | 'escape';

/** The frame around the app. */
export interface Shell {
  lockPortrait(): void;
  lockLandscape(): void;
  /**
   * Runs when the user wants to go back, until the returned function is called. The newest handler is asked first;
   * the first one that returns true is the last one asked.
   */
  onBack(handler: (source: BackSource) => boolean): () => void;
  /** Runs when a browser closes or leaves the page. A phone's app goes on sending in the background. */
  onPageHide(listener: () => void): void;
  /** Tells when the keyboard opens and closes, and how much of the window it covers. */
  onKeyboard(listener: (open: boolean, height: number) => void): () => void;
  /** Wraps the root component in what gestures need. */
  wrapRoot: typeof wrapRoot;
  /** Names the downloaded update that runs; null for the one that was installed. */
  updateLabel(): Promise<string | null>;
  /** Moves what the next drawing places anew instead of letting it jump. */
  animateNextLayout(): void;
}

const lock = (to: ScreenOrientation.OrientationLock) => void settle(() => ScreenOrientation.lockAsync(to), undefined);

export const shell: Shell = {
  lockPortrait: () => lock(ScreenOrientation.OrientationLock.PORTRAIT_UP),
  lockLandscape: () => lock(ScreenOrientation.OrientationLock.LANDSCAPE),
  onBack(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handler('back'));
    return () => subscription.remove();
  },
  onPageHide() {},
  onKeyboard(listener) {
    const [show, hide] =
      Platform.OS === 'ios'
        ? (['keyboardWillShow', 'keyboardWillHide'] as const)
        : (['keyboardDidShow', 'keyboardDidHide'] as const);
    // Android counts from the navigation bar, though the app draws beneath that.
    const covered = (height: number) => height + (Platform.OS === 'ios' ? 0 : windowEdges.bottom);
    const subscriptions = [
      Keyboard.addListener(show, ({ endCoordinates }) => listener(true, covered(endCoordinates.height))),
      Keyboard.addListener(hide, () => listener(false, 0)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  },
  wrapRoot,
  updateLabel: async () => (Updates.isEmbeddedLaunch ? null : (Updates.updateId ?? null)),
  animateNextLayout: () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut),
};
