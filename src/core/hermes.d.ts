// Phones run Hermes, which supports ES2022 (`lib` in tsconfig.json) and the later methods below. Don't declare others,
// such as `toSorted` or `Object.groupBy`: browsers and Node have them, but calling them throws on phones.

interface Array<T> {
  findLast<S extends T>(matches: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(matches: (value: T, index: number, array: T[]) => unknown): T | undefined;
  findLastIndex(matches: (value: T, index: number, array: T[]) => unknown): number;
}

interface ReadonlyArray<T> {
  findLast<S extends T>(matches: (value: T, index: number, array: readonly T[]) => value is S): S | undefined;
  findLast(matches: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
  findLastIndex(matches: (value: T, index: number, array: readonly T[]) => unknown): number;
}
