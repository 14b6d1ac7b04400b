import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const ROOT = join(__dirname, '../..');
const ENDINGS = ['.web.tsx', '.web.ts', '.tsx', '.ts', '/index.ts'];
/** Features that are partly needed at startup. `src/app/rest.ts` loads all others. */
const FIRST = ['account', 'comments', 'people'];

const IMPORT = /^(?:import|export) (?!type )(?:[^;'"]* from )?'((?:@\/|\.)[^']+)'/gm;

/** Returns the modules that a file imports in browsers. Leaves out `import()`, which loads later. */
function* importsOf(file: string) {
  for (const [, path = ''] of readFileSync(join(ROOT, file), 'utf8').matchAll(IMPORT)) {
    const target = path.startsWith('@/') ? join('src', path.slice(2)) : join(file, '..', path);
    const ending = ENDINGS.find((end) => existsSync(join(ROOT, target + end)));
    if (ending) yield target + ending;
  }
}

test('keeps `rest.ts` and the features that only it loads out of a browser’s first script', () => {
  const way = new Map([['src/app/entry.tsx', '']]);
  for (const [file] of way) for (const next of importsOf(file)) if (!way.has(next)) way.set(next, file);
  const chain = (file: string): string[] => (file ? [...chain(way.get(file)!), file] : []);
  const [tooEarly] = [...way.keys()].filter((file) => {
    const [, floor, feature = ''] = file.split('/');
    return file === 'src/app/rest.ts' || (floor === 'features' && !FIRST.includes(feature));
  });
  expect(tooEarly ? chain(tooEarly) : []).toEqual([]);
  expect(way.size).toBeGreaterThan(200);
});
