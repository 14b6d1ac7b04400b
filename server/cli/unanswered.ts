import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { sharedRoutes } from '@/api/routes/sharedRoutes';
import { answeredPaths } from '../http/api';

const SOURCES = join(__dirname, '..', '..', 'src');
const all: Record<string, string> = Object.fromEntries(
  Object.entries(sharedRoutes).map(([key, template]) => [key, template.replace(/\?.*$/, '')]),
);

/** Normalizes a path, so that paths are equal even if their parameters have different names. */
const form = (path: string) => path.replace(/\/+/g, '/').replace(/\/$/, '').replace(/:\w+/g, ':').toLowerCase();

function asked() {
  const files = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' }).filter(
    (name) => /\.tsx?$/.test(name) && !/\.test\./.test(name),
  );
  const found = new Set<string>();
  for (const name of files) {
    const code = readFileSync(join(SOURCES, name), 'utf8');
    for (const [, key = ''] of code.matchAll(/\broute\(\s*'(\w+)'/g)) found.add(all[key] ?? key);
    for (const [, key = ''] of code.matchAll(/\bConfig\.(\w+)/g)) if (all[key]) found.add(all[key]);
    for (const [, path = ''] of code.matchAll(/\baddress\(\s*'([^']+)'/g)) found.add(path);
  }
  return [...found];
}

/**
 * Returns the endpoints that the app uses but the service doesn't handle. With `whole`, also returns unhandled
 * endpoints that are declared but never used.
 */
export function unanswered(whole = false) {
  const known = new Set(answeredPaths().map(form));
  const wanted = whole ? [...new Set([...asked(), ...Object.values(all)])] : asked();
  return wanted.filter((path) => !known.has(form(path))).sort();
}

if (require.main === module) console.log(unanswered(process.argv.includes('--all')).join('\n') || 'All routes answer.');
