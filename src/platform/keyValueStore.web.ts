import type { KeyValueStore } from './keyValueStore';
import { isAppKey } from './ownKeys';
import { hasDatabase, webTable } from './webTable';

/** Takes what the small store has no room for. */
const large = webTable<string>('values');

let found: Promise<Set<string>> | undefined;

/** The keys of the large store, asked for once: a write of the small store must not wait for the database each time. */
const largeKeys = () =>
  (found ??= large.keys().then(
    (keys) => new Set(keys),
    () => {
      found = undefined; // a database that doesn't answer is asked again next time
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
      localStorage.removeItem(key); // only now: until then the old value stands
      return;
    }
    await removeLarge(key);
  },

  removeItem,
  multiRemove: async (keys) => void (await Promise.all(keys.map(removeItem))),
  getAllKeys: async () => Array.from(new Set([...Object.keys(localStorage), ...(await largeKeys())])).filter(isAppKey),
};
