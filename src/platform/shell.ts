import * as Network from 'expo-network';
import * as ScreenOrientation from 'expo-screen-orientation';
import * as Updates from 'expo-updates';
import { AppState, BackHandler, Keyboard, LayoutAnimation, Platform } from 'react-native';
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
   * Calls the listener when the app may be about to end: in browsers, when the page is closed or left; on phones, when
   * the app moves to the background. In both cases, the user may still return.
   */
  onPageHide(listener: () => void): void;
  /**
   * Calls the listener when a phone is online again while the app is in the foreground. Browsers report this as a
   * change of `AppState`.
   */
  onReconnect(listener: () => void): void;
  /** Calls the listener with the covered height when the keyboard opens or closes, and immediately if it is open. */
  onKeyboard(listener: (open: boolean, height: number) => void): () => void;
  wrapRoot: typeof wrapRoot;
  /**
   * Returns the id of the over-the-air update that is running, or null if the app runs as installed from the app store.
   */
  updateLabel(): Promise<string | null>;
  animateNextLayout(): void;
}

const lock = (to: ScreenOrientation.OrientationLock) => void settle(() => ScreenOrientation.lockAsync(to), undefined);

const keyboardListeners = new Set<Parameters<Shell['onKeyboard']>[0]>();
/** Height that the keyboard covers. Undefined until the first listener subscribes. */
let covered: number | undefined;

/**
 * Notifies the listeners when the keyboard opens or closes. Uses events instead of `Keyboard.metrics()`, which on iOS
 * still returns the size of a keyboard that is closing.
 */
function followKeyboard() {
  if (covered !== undefined) return;
  const change = (height: number) => {
    covered = height;
    for (const listener of Array.from(keyboardListeners)) listener(height > 0, height);
  };
  const isIOS = Platform.OS === 'ios';
  change(0);
  Keyboard.addListener(isIOS ? 'keyboardWillShow' : 'keyboardDidShow', ({ endCoordinates: { height } }) =>
    // On Android, this height excludes the navigation bar, but the app also draws behind it.
    change(height + (isIOS ? 0 : windowEdges.bottom)),
  );
  Keyboard.addListener(isIOS ? 'keyboardWillHide' : 'keyboardDidHide', () => change(0));
}

export const shell: Shell = {
  lockPortrait: () => lock(ScreenOrientation.OrientationLock.PORTRAIT_UP),
  lockLandscape: () => lock(ScreenOrientation.OrientationLock.LANDSCAPE),
  onBack(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handler('back'));
    return () => subscription.remove();
  },
  onPageHide: (listener) => void AppState.addEventListener('change', (state) => state === 'background' && listener()),
  onReconnect(listener) {
    let last: Network.NetworkState = { isConnected: true, isInternetReachable: true };
    let isOffline = false;
    const change = (now: Network.NetworkState) => {
      // In a dead spot, Android stays connected to the mobile network, but can't reach the Internet. Don't wait for that
      // on a new network, because Android never confirms it for some that work.
      const isOnline = now.isConnected && (now.isInternetReachable || !last.isConnected);
      if (isOnline && isOffline && AppState.currentState === 'active') listener();
      isOffline = !isOnline && (isOffline || !now.isConnected || !!last.isInternetReachable);
      last = now;
    };
    Network.addNetworkStateListener(change);
    void settle(Network.getNetworkStateAsync, {}).then(change);
  },
  onKeyboard(listener) {
    followKeyboard();
    keyboardListeners.add(listener);
    if (covered) listener(true, covered);
    return () => void keyboardListeners.delete(listener);
  },
  wrapRoot,
  updateLabel: async () => (Updates.isEmbeddedLaunch ? null : (Updates.updateId ?? null)),
  animateNextLayout: () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut),
};
