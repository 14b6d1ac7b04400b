import { keyValueStore } from './keyValueStore';
import { OWN_KEYS } from './ownKeys';
import type { SecretStore } from './secretStore';

// Browsers have no safer storage and no apps to share with, so a shared copy is just another key.
const nameOf = (key: string, group = '') => `${OWN_KEYS}secret:${group}:${key}`;

export const secretStore: SecretStore = {
  get: (key, group) => keyValueStore.getItem(nameOf(key, group)),
  set: (key, value, group) => keyValueStore.setItem(nameOf(key, group), value),
  remove: (key, group) => keyValueStore.removeItem(nameOf(key, group)),
  onChangeElsewhere(key, listener) {
    const onStorage = (event: StorageEvent) => {
      if (event.key === nameOf(key)) listener(event.newValue);
    };
    window.addEventListener('storage', onStorage);
    return () => window.removeEventListener('storage', onStorage);
  },
};
