// What V8 has and the phones' engine has not. Update the lists when React Native brings another version of it.

const GLOBALS = ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry', 'Iterator', 'console'];

const MEMBERS: Record<string, string[]> = {
  Object: ['groupBy'],
  Map: ['groupBy'],
  Array: ['fromAsync'],
  Promise: ['try', 'withResolvers'],
  Symbol: ['dispose', 'asyncDispose'],
  Intl: ['Segmenter', 'ListFormat', 'RelativeTimeFormat', 'DisplayNames', 'PluralRules', 'Locale'],
  'Array.prototype': ['toSorted'],
  'Object.getPrototypeOf(Uint8Array.prototype)': ['toSorted'],
  'ArrayBuffer.prototype': ['resize'],
};

const ITERATOR = 'Object.getPrototypeOf(Object.getPrototypeOf([].values()))';

/** A script that deletes all of this from the realm in which it runs. */
export const REMOVE_MISSING = [
  // Before `Iterator` itself goes: its helpers, such as `values().map()`.
  `for (const name of Object.getOwnPropertyNames(${ITERATOR})) if (name !== 'constructor') delete ${ITERATOR}[name];`,
  ...GLOBALS.map((name) => `delete globalThis.${name};`),
  ...Object.entries(MEMBERS).flatMap(([owner, names]) =>
    names.map((name) => `delete (${owner})[${JSON.stringify(name)}];`),
  ),
].join('\n');
