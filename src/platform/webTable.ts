import { createStore, del, get, keys, set, type UseStore } from 'idb-keyval';
import { within } from './settle';

/** Some private windows have no database. */
export const hasDatabase = () => typeof indexedDB !== 'undefined';

/**
 * Safari sometimes doesn't open a database until the page reloads. After this time, calls fail immediately instead of
 * waiting for the database.
 */
const OPEN_TIMEOUT_MS = 3000;

/** A table in the browser's database. Without a database, its data is lost when the page closes. */
export function webTable<T>(name: string) {
  const memory = new Map<string, T>();
  let opening: Promise<UseStore> | undefined;

  function open() {
    if (opening) return opening;
    const store = createStore(`korvanta-${name}`, name);
    const opened = store('readonly', () => {}).then(() => store);
    opened.then(
      () => (opening = opened),
      () => (opening = undefined),
    );
    return (opening = within(opened, OPEN_TIMEOUT_MS));
  }

  return {
    get: async (key: string) => (hasDatabase() ? within(get<T>(key, await open())) : memory.get(key)),
    set: async (key: string, value: T) =>
      hasDatabase() ? within(set(key, value, await open())) : void memory.set(key, value),
    remove: async (key: string) => (hasDatabase() ? within(del(key, await open())) : void memory.delete(key)),
    keys: async () => (hasDatabase() ? within(keys<string>(await open())) : Array.from(memory.keys())),
  };
}
