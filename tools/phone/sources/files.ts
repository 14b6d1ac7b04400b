import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

export const PACKAGES = join(__dirname, '../../../node_modules');

const IGNORED_FOLDERS = ['build', 'Pods', 'Tests', 'test', 'androidTest', 'node_modules', 'prebuilt', '__tests__'];

/** Yields the paths of all files with a matching name in a folder and its subfolders. */
export function* filesIn(folder: string, names: RegExp): Generator<string> {
  if (!existsSync(folder)) return;
  for (const name of readdirSync(folder)) {
    if (IGNORED_FOLDERS.includes(name)) continue;
    const path = join(folder, name);
    if (statSync(path).isDirectory()) yield* filesIn(path, names);
    else if (names.test(name)) yield path;
  }
}

/** Returns a source file without its comments. */
export const readCode = (path: string) =>
  readFileSync(path, 'utf8').replace(/"(?:[^"\\\n]|\\.)*"|\/\*[\s\S]*?\*\/|\/\/[^\n]*/g, (part) =>
    part.startsWith('"') ? part : ' ',
  );

/** Returns the text of the first group that matched, for each match. */
export const findAll = (text: string, pattern: RegExp) =>
  Array.from(text.matchAll(pattern), (match) => match.slice(1).find((group) => group !== undefined) ?? '').filter(
    Boolean,
  );
