const refuse = () => {
  throw new TypeError('Values in a record must be replaced, not changed: `list.items = [...list.items, id]`.');
};
const REFUSE_CHANGES = { set: refuse, defineProperty: refuse, deleteProperty: refuse };

const proxies = new WeakSet<object>();

/**
 * Makes a value and everything in it read-only. Freezing alone isn't enough: Jest runs this code in sloppy mode, where
 * a write to a frozen object fails silently.
 */
function locked<T>(value: T): T {
  if (typeof value !== 'object' || value === null || proxies.has(value)) return value;
  // Already frozen if another record contains the same value.
  if (!Object.isFrozen(value)) {
    const parts = value as Record<string, unknown>;
    for (const [key, part] of Object.entries(parts)) if (typeof part === 'object') parts[key] = locked(part);
    Object.freeze(value);
  }
  if (Array.isArray(value)) return value;
  const proxy = new Proxy(value, REFUSE_CHANGES);
  proxies.add(proxy);
  return proxy;
}

/** Wraps a record so that `report` runs before one of its fields changes. The values of its fields are read-only. */
export function tracked<T extends object>(record: T, report: () => void): T {
  const fields = record as Record<string, unknown>;
  for (const [key, part] of Object.entries(fields)) if (typeof part === 'object') fields[key] = locked(part);
  return new Proxy(record, {
    set(target, key, value) {
      report();
      return Reflect.set(target, key, locked(value));
    },
    deleteProperty(target, key) {
      report();
      return Reflect.deleteProperty(target, key);
    },
  });
}
