import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './prepare.mjs';

const FOLDERS = ['src', 'server', 'tools'];
const IMPORT =
  /^(?:import|export) (?!type )(?:[^;'"]* from )?'((?:@\/|\.)[^']+)'|\b(?:import|require)\('((?:@\/|\.)[^']+)'\)/gm;
const ENDINGS = ['', '.ts', '.tsx', '.web.ts', '.web.tsx', '.android.ts', '.android.tsx', '/index.ts'];

const isTest = (file) => /\.test\.tsx?$/.test(file);
/**
 * Returns the path that a file and its tests have in common: "src/core/date" for both "src/core/date.web.test.ts" and
 * "src/core/date.ts".
 */
const subject = (file) => file.replace(/(\/[^/.]+)\.[^/]*$/, '$1');

/** Returns the importers of each file. Leaves out imports of types, which the compiler checks. */
function importers() {
  const files = FOLDERS.flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
  );
  const known = new Set(files);
  const found = new Map();
  const add = (target, file) => found.set(target, [...(found.get(target) ?? []), file]);
  for (const file of files.filter((name) => /\.(tsx?|mjs)$/.test(name))) {
    if (isTest(file)) add(subject(file), file);
    for (const [, fixed, late] of readFileSync(join(root, file), 'utf8').matchAll(IMPORT)) {
      const path = fixed ?? late;
      const target = path.startsWith('@/') ? join('src', path.slice(2)) : join(file, '..', path);
      for (const ending of ENDINGS) if (known.has(target + ending)) add(target + ending, file);
    }
  }
  return found;
}

const sharedFolders = (a, b) => {
  const other = b.split('/');
  return a.split('/').findIndex((part, at) => part !== other[at]);
};

/**
 * Returns the test files that import the changed files, directly or indirectly. Sorts them by the number of imports in
 * between, then by how close their folders are.
 */
export function nearTests(changed) {
  const graph = importers();
  const steps = new Map(changed.map((file) => [file, 0]));
  for (const [file, count] of steps) {
    const own = changed.includes(file) ? (graph.get(subject(file)) ?? []) : [];
    for (const next of [...own, ...(graph.get(file) ?? [])]) if (!steps.has(next)) steps.set(next, count + 1);
  }
  const nearness = (file) => Math.max(...changed.map((one) => sharedFolders(file, one)));
  return [...steps.keys()]
    .filter((file) => isTest(file) && existsSync(join(root, file)))
    .map((file) => ({ file, steps: steps.get(file), nearness: nearness(file) }))
    .sort((a, b) => a.steps - b.steps || b.nearness - a.nearness)
    .map(({ file }) => file);
}
