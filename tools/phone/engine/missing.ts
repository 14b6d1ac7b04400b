// Features that V8 has and the phones' engine lacks. Update the lists when React Native ships a new version of the
// engine.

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

/** A script that deletes all of these features from the realm it runs in. */
export const REMOVE_MISSING = [
  // Iterator helpers, such as `values().map()`.
  `for (const name of Object.getOwnPropertyNames(${ITERATOR})) if (name !== 'constructor') delete ${ITERATOR}[name];`,
  ...GLOBALS.map((name) => `delete globalThis.${name};`),
  ...Object.entries(MEMBERS).flatMap(([owner, names]) =>
    names.map((name) => `delete (${owner})[${JSON.stringify(name)}];`),
  ),
].join('\n');
