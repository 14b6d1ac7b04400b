import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { AREAS } from './areas';
import { views } from './doors/views';

const sources = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((path) => /\.tsx?$/.test(path) && !path.includes('.test.'))
    .map((path) => ({ path, text: readFileSync(join(folder, path), 'utf8') }));

const files = sources(join(__dirname, '../..')).filter(({ path }) => !/^(app\/builders|index|test)\b/.test(path));

/** The folders of shared components. Files with a default export are screens and aren't included. */
const PLACE = /^(ui\/kit|platform|features\/\w+\/components)\/.*\.tsx$|^features\/\w+\/\w+\.tsx$/;
const shared = files.filter(
  ({ path, text }) => PLACE.test(path) && !path.endsWith('.web.tsx') && !text.includes('export default'),
);

/** Providers and containers, which render nothing themselves. */
const UNSEEN = ['BelowLayers', 'StoreProvider', 'WindowEdges'];

/** Returns whether a component is part of another one in the same folder. */
function isPart(name: string, path: string) {
  const home = /^(ui\/kit|platform)\//.exec(path)?.[0] ?? path.replace(/[^/]*$/, '');
  const isImport = new RegExp(`^import [^;]*\\b${name}\\b[^;]* from`, 'm');
  return files.some((other) => other.path !== path && other.path.startsWith(home) && isImport.test(other.text));
}

test('shows every shared component', () => {
  const names = [views, ...Object.values(AREAS)].flatMap((samples) => Object.keys(samples));
  const drawn = sources(__dirname).flatMap(({ text }) => [...text.matchAll(/<([A-Z]\w+)/g)].map(([, name]) => name));
  const shown = new Set([...UNSEEN, ...names.join(' ').split(/\W+/), ...drawn]);
  const missing = shared.flatMap(({ path, text }) =>
    [...text.matchAll(/export (?:const|function|class) ([A-Z]\w*[a-z]\w*)/g)]
      .map(([, name]) => name!)
      .filter((name) => !shown.has(name) && !isPart(name, path))
      .map((name) => `src/${path}: add a row "${name}: () => <${name} … />" to its area in src/app/builders/samples/`),
  );
  expect(missing).toEqual([]);
});
