import { createStore, del, get, keys, set, type UseStore } from 'idb-keyval';
import { within } from './settle';

/** Some private windows have no database. */
export const hasDatabase = () => typeof indexedDB !== 'undefined';

/** A table in the browser's database. Without a database, its data is lost when the page closes. */
export function webTable<T>(name: string) {
  const memory = new Map<string, T>();
  let store: UseStore | undefined;
  const open = () => (store ??= createStore(`korvanta-${name}`, name));
  return {
    get: async (key: string) => (hasDatabase() ? within(get<T>(key, open())) : memory.get(key)),
    set: async (key: string, value: T) =>
      hasDatabase() ? within(set(key, value, open())) : void memory.set(key, value),
    remove: async (key: string) => (hasDatabase() ? within(del(key, open())) : void memory.delete(key)),
    keys: async () => (hasDatabase() ? within(keys<string>(open())) : Array.from(memory.keys())),
  };
}
