import AsyncStorage from '@react-native-async-storage/async-storage';
import { isAppKey } from './ownKeys';
import { within } from './settle';

export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  multiRemove(keys: string[]): Promise<void>;
  getAllKeys(): Promise<string[]>;
}

export const keyValueStore: KeyValueStore = {
  getItem: (key) => within(AsyncStorage.getItem(key)),
  setItem: (key, value) => within(AsyncStorage.setItem(key, value)),
  removeItem: (key) => within(AsyncStorage.removeItem(key)),
  multiRemove: (keys) => within(AsyncStorage.multiRemove(keys)),
  getAllKeys: async () => (await within(AsyncStorage.getAllKeys())).filter(isAppKey),
};
