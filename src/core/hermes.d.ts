// Phones run Hermes, which speaks ES2022 (`lib` in tsconfig.json) and of the later language only this. It doesn't add what
// is missing: a call of `toSorted` or `Object.groupBy` throws there, though browsers and Node have both.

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
