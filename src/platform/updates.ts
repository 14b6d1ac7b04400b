import * as ExpoUpdates from 'expo-updates';
import { settle, within } from './settle';

/** Updates the app's code without going through the app store. */
export interface Updates {
  /** Downloads a newer version. Returns whether there was one. */
  fetch(): Promise<boolean>;
  /** Restarts the app. In browsers, the same page opens again, or the home page if `atHome` is set. */
  restart(atHome?: boolean): Promise<void>;
  /**
   * Makes the browser ask for confirmation before it reloads or closes the page, until the returned function is called.
   */
  holdPage(): () => void;
}

export const updates: Updates = {
  fetch: () =>
    settle(
      async () => {
        if (!ExpoUpdates.isEnabled || !(await ExpoUpdates.checkForUpdateAsync()).isAvailable) return false;
        return (await ExpoUpdates.fetchUpdateAsync()).isNew;
      },
      false,
      120_000,
    ),
  restart: () => within(ExpoUpdates.reloadAsync()),
  holdPage: () => () => {},
};
