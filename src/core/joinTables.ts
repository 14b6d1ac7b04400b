/** Intersection of all types in a union. */
type Joined<Union> = (Union extends unknown ? (one: Union) => void : never) extends (all: infer All) => void
  ? All
  : never;

/**
 * Combines tables into one object. To find a property, it loads and searches the tables one after another, so put those
 * needed at startup first.
 */
export function joinTables<Tables extends (() => object)[]>(...tables: Tables) {
  type All = Joined<ReturnType<Tables[number]>>;
  const tableWith = (name: PropertyKey) =>
    tables.find((table) => Object.hasOwn(table(), name))?.() as Record<PropertyKey, unknown> | undefined;
  return new Proxy({} as All & object, {
    get: (_, name) => tableWith(name)?.[name],
    has: (_, name) => !!tableWith(name),
    ownKeys: () => tables.flatMap((table) => Object.keys(table())),
    getOwnPropertyDescriptor: (_, name) => {
      const table = tableWith(name);
      return table && { get: () => table[name], enumerable: true, configurable: true };
    },
  });
}
