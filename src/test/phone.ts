import type { Files } from '@/platform/files';
import type { KeyValueStore } from '@/platform/keyValueStore';
import type { SecretStore } from '@/platform/secretStore';

interface Phone {
  plain: Map<string, string>;
  secrets: Map<string, string>;
  files: Map<string, string>;
  /** Makes every write fail, like a full disk. */
  full: boolean;
}

/**
 * Simulates the storage of a phone. Its content survives a restart of the app (`jest.resetModules()`). To use it,
 * replace the platform's modules: `jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'))`.
 */
export const phone = ((globalThis as { phone?: Phone }).phone ??= {
  plain: new Map(),
  secrets: new Map(),
  files: new Map(),
  full: false,
});

/** Clears the storage, as after a new installation. */
export function newPhone() {
  phone.plain.clear();
  phone.secrets.clear();
  phone.files.clear();
  phone.full = false;
}

const write = async (place: Map<string, string>, key: string, value: string) => {
  if (phone.full) throw new Error('No room left');
  place.set(key, value);
};

export const keyValueStore: KeyValueStore = {
  getItem: async (key) => phone.plain.get(key) ?? null,
  setItem: (key, value) => write(phone.plain, key, value),
  removeItem: async (key) => void phone.plain.delete(key),
  multiRemove: async (keys) => keys.forEach((key) => phone.plain.delete(key)),
  getAllKeys: async () => Array.from(phone.plain.keys()),
};

const inGroup = (key: string, group = '') => group + key;

export const secretStore: SecretStore = {
  get: async (key, group) => phone.secrets.get(inGroup(key, group)) ?? null,
  set: (key, value, group) => write(phone.secrets, inGroup(key, group), value),
  remove: async (key, group) => void phone.secrets.delete(inGroup(key, group)),
  onChangeElsewhere: () => () => {},
};

const missing = () => Promise.reject(new Error('No such file'));

export const files: Files = {
  documentsDir: '/documents',
  cachesDir: '/caches',
  mkdir: async () => {},
  exists: async (path) => phone.files.has(path),
  read: async (path) => phone.files.get(path) ?? missing(),
  write: async (path, data) => {
    await write(phone.files, path, data);
    return true;
  },
  size: async (path) => phone.files.get(path)?.length ?? 0,
  list: async () => [],
  remove: async (path) => void phone.files.delete(path),
  download: missing,
};
