import { keyValueStore } from './keyValueStore';
import { OWN_KEYS } from './ownKeys';
import type { SecretStore } from './secretStore';

// A browser has no better place. There are no other apps to share with either: a shared copy is a key of its own.
const nameOf = (key: string, group = '') => `${OWN_KEYS}secret:${group}:${key}`;

export const secretStore: SecretStore = {
  get: (key, group) => keyValueStore.getItem(nameOf(key, group)),
  set: (key, value, group) => keyValueStore.setItem(nameOf(key, group), value),
  remove: (key, group) => keyValueStore.removeItem(nameOf(key, group)),
  onChangeElsewhere(key, listener) {
    const onStorage = (event: StorageEvent) => {
      if (event.key === nameOf(key)) listener();
    };
    window.addEventListener('storage', onStorage);
    return () => window.removeEventListener('storage', onStorage);
  },
};
