import * as SecureStore from 'expo-secure-store';
import { within } from './settle';

/** Tokens and the like. A copy can lie in a group that the maker's other apps share. */
export interface SecretStore {
  get(key: string, sharedGroup?: string): Promise<string | null>;
  set(key: string, value: string, sharedGroup?: string): Promise<void>;
  remove(key: string, sharedGroup?: string): Promise<void>;
  /** Tells when another window of the app changes a value. A phone has one window. Returns how to stop. */
  onChangeElsewhere(key: string, listener: () => void): () => void;
}

/** The keychain takes letters, digits, ".", "-" and "_" only. */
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
