import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';

const root = join(__dirname, '../..');
const script = join(__dirname, 'testing/answersHere.ts');

/** A process has one time zone and language for good, so each pair gets a process of its own. */
async function answersIn(TZ: string, language: string) {
  const env = { ...process.env, TZ, LC_ALL: `${language.replace('-', '_')}.UTF-8`, NODE_OPTIONS: '' };
  const { stdout } = await promisify(execFile)(join(root, 'node_modules/.bin/tsx'), [script], { cwd: root, env });
  return JSON.parse(stdout);
}

test.each([
  ['Europe/Berlin', 'de-DE', '_2026'],
  ['Pacific/Auckland', 'tr-TR', '_2026'],
  ['America/St_Johns', 'ar-EG', '_2025'],
])('in %s, speaking %s, all read the same; the year is that of the place', async (zone, language, year) => {
  expect(await answersIn(zone, language)).toEqual({
    language,
    year,
    same: ['3 hours ago', '2d', 2, '1.2M', 'Titanic In Istanbul', true],
  });
});
