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
let passed = clean;
let failed = 2 - clean;

/** Runs some of Jest's projects and adds what came of them to the count. */
async function jest(name, args) {
  const results = join(folder, `${name}.json`);
  const child = spawn(
    'npx',
    ['jest', '--silent', '--json', `--outputFile=${results}`, ...args, ...process.argv.slice(2)],
    {
      cwd: root,
      env,
      stdio: ['ignore', 'ignore', 'inherit'],
    },
  );
  const code = await new Promise((resolve) => child.on('close', resolve));
  try {
    const report = JSON.parse(readFileSync(results, 'utf8'));
    const wrong = report.numFailedTests + report.numRuntimeErrorTestSuites;
    passed += report.numPassedTests;
    failed += wrong || (code === 0 ? 0 : 1);
  } catch {
    failed += 1;
  }
}

// The journeys come alone and a few at a time: a browser that has to wait for a processor tests nothing but patience.
await jest('units', ['--selectProjects', 'ios', 'android', 'web', 'server', 'tools', '--passWithNoTests']);
await jest('journeys', ['--selectProjects', 'journeys', '--maxWorkers=4', '--passWithNoTests']);

rmSync(folder, { recursive: true, force: true });
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
