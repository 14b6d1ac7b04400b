import * as ScreenOrientation from 'expo-screen-orientation';
import * as Updates from 'expo-updates';
import { BackHandler, Keyboard, LayoutAnimation, Platform } from 'react-native';
import { settle } from './settle';
import { windowEdges } from './WindowEdges';
import { wrapRoot } from './wrapRoot';

/** What the user pressed: Back on the device or in the browser, or Escape. */
export type BackSource = 'back' | 'escape';

export interface Shell {
  lockPortrait(): void;
  lockLandscape(): void;
  /**
   * Subscribes to Back until the returned function is called. The latest handler runs first. If it returns true, the
   * others don't run.
   */
  onBack(handler: (source: BackSource) => boolean): () => void;
  /**
   * Calls the listener when the browser closes or leaves the page. Never on phones, where the app keeps running in the
   * background.
   */
  onPageHide(listener: () => void): void;
  /** Makes the browser ask before it reloads or closes the page, until the returned function is called. */
  holdPage(): () => void;
  /**
   * Calls the listener with the covered height when the keyboard opens or closes. On phones, also calls it immediately
   * if the keyboard is open.
   */
  onKeyboard(listener: (open: boolean, height: number) => void): () => void;
  wrapRoot: typeof wrapRoot;
  /** Returns the id of the running update, or null if there is none. */
  updateLabel(): Promise<string | null>;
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
  holdPage: () => () => {},
  onKeyboard(listener) {
    const [show, hide] =
      Platform.OS === 'ios'
        ? (['keyboardWillShow', 'keyboardWillHide'] as const)
        : (['keyboardDidShow', 'keyboardDidHide'] as const);
    // Android excludes the navigation bar, but the app also renders below it.
    const coveredHeight = (height: number) => height + (Platform.OS === 'ios' ? 0 : windowEdges.bottom);
    const now = Keyboard.metrics();
    if (now) listener(true, coveredHeight(now.height));
    const subscriptions = [
      Keyboard.addListener(show, ({ endCoordinates }) => listener(true, coveredHeight(endCoordinates.height))),
      Keyboard.addListener(hide, () => listener(false, 0)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  },
  wrapRoot,
  updateLabel: async () => (Updates.isEmbeddedLaunch ? null : (Updates.updateId ?? null)),
  animateNextLayout: () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut),
};
