import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { keyValueStore } from '@/platform/keyValueStore';
import { secretStore } from '@/platform/secretStore';

/** Values that lie in the phone's keychain. */
const SECRETS = new Set<string>([STORAGE_KEYS.AUTH_TOKEN, STORAGE_KEYS.USER]);

/**
 * Stands in the plain store for a value in the keychain. The keychain outlives the app's removal from the phone, this
 * does not: so an app that is installed again starts signed out.
 */
const KEPT_APART = 'kept apart';

let lastChange: Promise<unknown> = Promise.resolve();

/** Changes run one after another, in the order in which they were asked for. */
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const turn = lastChange.then(work);
  lastChange = turn.catch(() => {});
  return turn;
}

async function remove(keys: string[]) {
  await keyValueStore.multiRemove(keys);
  await Promise.all(keys.filter((key) => SECRETS.has(key)).map((key) => secretStore.remove(key)));
}

/** The device's stores as one. A read sees every change that was asked for before it. */
export const deviceStore = {
  async read(key: string): Promise<string | null> {
    await lastChange;
    const text = await keyValueStore.getItem(key);
    return text === KEPT_APART ? secretStore.get(key) : text;
  },

  /** The text may still be in the making; later changes wait for it. */
  write: (key: string, text: string | Promise<string>) =>
    inTurn(async () => {
      if (SECRETS.has(key)) await secretStore.set(key, await text);
      await keyValueStore.setItem(key, SECRETS.has(key) ? KEPT_APART : await text);
    }),

  remove: (keys: string[]) => inTurn(() => remove(keys)),

  removeWhere: (test: (key: string) => boolean) =>
    inTurn(async () => remove((await keyValueStore.getAllKeys()).filter(test))),

  async keys(): Promise<string[]> {
    await lastChange;
    return keyValueStore.getAllKeys();
  },
};
