import * as ExpoUpdates from 'expo-updates';
import { settle, within } from './settle';

/** New versions of the app's own code, without the store. */
export interface Updates {
  /** Fetches a newer version if there is one, and tells so. */
  fetch(): Promise<boolean>;
  /** Starts the app anew, with the newest version that has been fetched. */
  restart(): Promise<void>;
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
};
