import * as SecureStore from 'expo-secure-store';
import { within } from './settle';

/** Storage for tokens and other secrets. Other apps from the same developer can read those with a `sharedGroup`. */
export interface SecretStore {
  get(key: string, sharedGroup?: string): Promise<string | null>;
  set(key: string, value: string, sharedGroup?: string): Promise<void>;
  remove(key: string, sharedGroup?: string): Promise<void>;
  /**
   * Subscribes to changes by other windows of the app. The listener gets the new value, or null if it was removed.
   * Phones have only one window.
   */
  onChangeElsewhere(key: string, listener: (value: string | null) => void): () => void;
}

/** Keys can only contain letters, digits, ".", "-" and "_". */
const nameOf = (key: string) => key.replace(/[^\w.-]/g, '_');

const place = (sharedGroup?: string): SecureStore.SecureStoreOptions => ({
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK,
  ...(sharedGroup && { accessGroup: sharedGroup, keychainService: sharedGroup }),
});

export const secretStore: SecretStore = {
  get: (key, group) => within(SecureStore.getItemAsync(nameOf(key), place(group))),
  set: (key, value, group) => within(SecureStore.setItemAsync(nameOf(key), value, place(group))),
  remove: (key, group) => within(SecureStore.deleteItemAsync(nameOf(key), place(group))),
  onChangeElsewhere: () => () => {},
};
