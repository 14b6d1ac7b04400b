// npm test: types, lint, unit tests and browser journeys; the last line counts them.
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { buildWeb, chromium, install, root } from './prepare.mjs';

install();
const env = { ...process.env, CHROMIUM: chromium(), NODE_ENV: 'test' };

const step = (name, command, args) =>
  new Promise((resolve) => {
    const child = spawn(command, args, { cwd: root, env, stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('close', (code) => {
      console.log(`${name}: ${code === 0 ? 'ok' : 'FAILED'}`);
      if (code !== 0) console.log(output);
      resolve(code === 0);
    });
  });

const checks = Promise.all([step('types', 'npx', ['tsc', '--noEmit']), step('lint', 'npm', ['run', '-s', 'lint'])]);
buildWeb();
const clean = (await checks).filter(Boolean).length;

const folder = mkdtempSync(join(tmpdir(), 'korvanta-test-'));
const results = join(folder, 'results.json');
const jest = spawn(
  'npx',
  ['jest', '--silent', '--reporters=default', '--json', `--outputFile=${results}`, ...process.argv.slice(2)],
  {
    cwd: root,
    env,
    stdio: ['ignore', 'ignore', 'inherit'],
  },
);
const code = await new Promise((resolve) => jest.on('close', resolve));

let passed = clean;
let failed = 2 - clean;
try {
  const report = JSON.parse(readFileSync(results, 'utf8'));
  passed += report.numPassedTests;
  failed += report.numFailedTests + report.numRuntimeErrorTestSuites;
} catch {
  failed += 1;
}
if (code !== 0 && failed === 0) failed = 1;
rmSync(folder, { recursive: true, force: true });
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
