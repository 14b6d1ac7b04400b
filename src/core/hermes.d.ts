// Phones run Hermes, which supports ES2022 (`lib` in tsconfig.json) and these later features. The declarations don't
// add anything: calling `toSorted` or `Object.groupBy` throws on phones, although browsers and Node have both.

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
