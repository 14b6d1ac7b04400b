import type { KeyValueStore } from './keyValueStore';
import { isAppKey } from './ownKeys';
import { hasDatabase, webTable } from './webTable';

/** For values that don't fit in `localStorage`. */
const large = webTable<string>('values');

let found: Promise<Set<string>> | undefined;

/** Keys in the database. Cached, so that writes to `localStorage` don't have to wait for it. */
const largeKeys = () =>
  (found ??= large.keys().then(
    (keys) => new Set(keys),
    () => {
      found = undefined; // Retry next time if the database doesn't respond.
      return new Set<string>();
    },
  ));

async function removeLarge(key: string) {
  const keys = await largeKeys();
  if (keys.delete(key)) await large.remove(key);
}

async function removeItem(key: string) {
  localStorage.removeItem(key);
  await removeLarge(key);
}

export const keyValueStore: KeyValueStore = {
  getItem: async (key) => localStorage.getItem(key) ?? (await large.get(key)) ?? null,

  async setItem(key, value) {
    try {
      localStorage.setItem(key, value);
    } catch (full) {
      if (!hasDatabase()) throw full;
      await large.set(key, value);
      (await largeKeys()).add(key);
      localStorage.removeItem(key); // Remove the old value only after storing the new one.
      return;
    }
    await removeLarge(key);
  },

  removeItem,
  multiRemove: async (keys) => void (await Promise.all(keys.map(removeItem))),
  async getAllKeys() {
    found = undefined; // Read the keys again, because other browser tabs may have added some.
    return Array.from(new Set([...Object.keys(localStorage), ...(await largeKeys())])).filter(isAppKey);
  },
};
