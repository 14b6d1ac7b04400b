import type { KeyValueStore } from './keyValueStore';
import { isAppKey } from './ownKeys';
import { hasDatabase, webTable } from './webTable';

/** Takes what the small store has no room for. */
const large = webTable<string>('values');

async function removeItem(key: string) {
  localStorage.removeItem(key);
  await large.remove(key);
}

export const keyValueStore: KeyValueStore = {
  getItem: async (key) => localStorage.getItem(key) ?? (await large.get(key)) ?? null,

  async setItem(key, value) {
    try {
      localStorage.setItem(key, value);
    } catch (full) {
      if (!hasDatabase()) throw full;
      await large.set(key, value);
      localStorage.removeItem(key); // only now: until then the old value stands
      return;
    }
    await large.remove(key);
  },

  removeItem,
  multiRemove: async (keys) => void (await Promise.all(keys.map(removeItem))),
  getAllKeys: async () => Array.from(new Set([...Object.keys(localStorage), ...(await large.keys())])).filter(isAppKey),
};
