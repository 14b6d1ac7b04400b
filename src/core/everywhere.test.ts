import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';

const root = join(__dirname, '../..');
const script = join(__dirname, 'testing/answersHere.ts');

/** Each combination needs its own process, because the time zone and language of a process can't change. */
async function answersIn(TZ: string, language: string) {
  const env = { ...process.env, TZ, LC_ALL: `${language.replace('-', '_')}.UTF-8`, NODE_OPTIONS: '' };
  const { stdout } = await promisify(execFile)(join(root, 'node_modules/.bin/tsx'), [script], { cwd: root, env });
  return JSON.parse(stdout);
}

test.each([
  ['Europe/Berlin', 'de-DE', '_2026'],
  ['Pacific/Auckland', 'tr-TR', '_2026'],
  ['America/St_Johns', 'ar-EG', '_2025'],
])('gives the same results in %s with the language %s, except for the local year', async (zone, language, year) => {
  expect(await answersIn(zone, language)).toEqual({
    language,
    year,
    same: ['3 hours ago', '2d', 2, '1.2M', 'Titanic In Istanbul', true],
  });
});
