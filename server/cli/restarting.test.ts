import { fork } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { CANNOT_RUN, keepRunning } from './restarting';

const folder = mkdtempSync(join(tmpdir(), 'korvanta-restarting-'));
const write = (name: string, code: string) => writeFileSync(join(folder, name), code);
afterAll(() => rmSync(folder, { recursive: true }));

test('restarts a program when a file that it has loaded is saved, even after a syntax error', async () => {
  const complaint = jest.spyOn(console, 'error').mockReturnValue();
  const main = `process.send({ word: require('./word'), files: Object.keys(require.cache) }); setInterval(() => {}, 1000);`;
  write('main.js', main);
  write('word.js', 'module.exports = (');
  write('other.js', '');
  const words: string[] = [];
  const program = keepRunning<{ word: string; files: string[] }>({
    folders: [folder],
    start: () => fork(join(folder, 'main.js'), { silent: true }),
    onStart: ({ word }) => words.push(word),
  });
  const until = async (isDone: () => boolean) => {
    while (!isDone()) await new Promise((next) => setTimeout(next, 20));
  };

  await until(() => complaint.mock.calls.length === 1);
  write('word.js', 'module.exports = "one"');
  await until(() => words.length === 1);
  write('other.js', '// no part of the program');
  write('word.js', 'module.exports = (');
  await until(() => complaint.mock.calls.length === 2);
  write('word.js', 'module.exports = "two"');
  await until(() => words.length === 2);
  expect(words).toEqual(['one', 'two']);

  write('main.js', `process.exit(${CANNOT_RUN})`);
  expect(await program.ended).toBe(CANNOT_RUN);
  await program.stop();
});
