import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { keyValueStore } from '@/platform/keyValueStore';
import { secretStore } from '@/platform/secretStore';

/** Keys whose values are stored in the keychain. */
const SECRETS = new Set<string>([STORAGE_KEYS.AUTH_TOKEN, STORAGE_KEYS.USER]);

/**
 * Placeholder in the plain store for a value in the keychain. The keychain survives uninstalling the app, but the
 * placeholder doesn't, so a reinstalled app starts signed out.
 */
const IN_KEYCHAIN = 'kept apart';

let lastChange: Promise<unknown> = Promise.resolve();

function enqueue<T>(work: () => Promise<T>): Promise<T> {
  const turn = lastChange.then(work);
  lastChange = turn.catch(() => {});
  return turn;
}

async function remove(keys: string[]) {
  await keyValueStore.multiRemove(keys);
  await Promise.all(keys.filter((key) => SECRETS.has(key)).map((key) => secretStore.remove(key)));
}

/** One interface to the plain store and the keychain. Reads wait for earlier writes. */
export const deviceStore = {
  async read(key: string): Promise<string | null> {
    await lastChange;
    const text = await keyValueStore.getItem(key);
    return text === IN_KEYCHAIN ? secretStore.get(key) : text;
  },

  /** `text` may be a promise; later writes wait for it. */
  write: (key: string, text: string | Promise<string>) =>
    enqueue(async () => {
      if (SECRETS.has(key)) await secretStore.set(key, await text);
      await keyValueStore.setItem(key, SECRETS.has(key) ? IN_KEYCHAIN : await text);
    }),

  /** Changes a value that other browser tabs also write. Not for secrets. */
  update: (key: string, edit: (text: string | null) => string) =>
    enqueue(async () => keyValueStore.setItem(key, edit(await keyValueStore.getItem(key)))),

  remove: (keys: string[]) => enqueue(() => remove(keys)),

  removeWhere: (test: (key: string) => boolean) =>
    enqueue(async () => remove((await keyValueStore.getAllKeys()).filter(test))),

  async keys(): Promise<string[]> {
    await lastChange;
    return keyValueStore.getAllKeys();
  },
};
