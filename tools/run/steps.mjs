// The steps of `npm test` and `npm run check`. Each resolves to { name, passed, failed, summary, output }. Those that
// run Jest also return `failedFiles`.
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { capture, root } from './prepare.mjs';

const env = { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) };
const program = (name) => join(root, 'node_modules', '.bin', name);

async function check(name, command, args) {
  const { code, output } = await capture(command, args, env);
  const isOk = code === 0;
  return { name, passed: Number(isOk), failed: Number(!isOk), summary: isOk ? 'ok' : 'failed', output };
}

/** Starts all checks that read the code without running it. */
export const checkCode = () => [
  check('types', program('tsc'), ['--noEmit']),
  check('lint', 'npm', ['run', '-s', 'lint']),
  check('format', program('oxfmt'), ['--check']),
];

const REPORTER = '--reporters=./tools/run/reporter.cjs';

/**
 * Runs Jest. If `isQuiet`, it only prints the names of journeys and of failed test files, and the returned output has
 * the details.
 */
export async function runJest(name, args, { isQuiet = true } = {}) {
  const folder = mkdtempSync(join(tmpdir(), 'korvanta-test-'));
  const file = join(folder, 'results.json');
  const options = isQuiet
    ? ['--silent', '--passWithNoTests', '--useStderr', REPORTER]
    : ['--reporters=default', REPORTER];
  const jest = spawn(program('jest'), [...args, ...options], {
    cwd: root,
    env: { ...env, TEST_RESULTS: file, ...(isQuiet && { QUIET_TESTS: '1' }) },
    stdio: ['ignore', 'inherit', isQuiet ? 'pipe' : 'inherit'],
  });
  let complaints = '';
  jest.stderr?.setEncoding('utf8').on('data', (text) => (complaints += text));
  const code = await new Promise((resolve) => jest.on('close', resolve));
  const results = existsSync(file)
    ? JSON.parse(readFileSync(file, 'utf8'))
    : { passed: 0, failed: 0, failedFiles: [], output: complaints || 'Jest ended without results.' };
  rmSync(folder, { recursive: true });

  const { passed, output, failedFiles } = results;
  const failed = results.failed || Number(code !== 0);
  return { name, passed, failed, failedFiles, output, summary: summaryOf(passed, failed) };
}

const summaryOf = (passed, failed) => (failed ? `${failed} failed, ${passed} passed` : `${passed} passed`);

/**
 * Runs the failed files of a step again, two at a time, because tests can time out on a busy machine. The first
 * failures stay in the output.
 */
export async function retryFailed(step, args) {
  if (!step.failedFiles.length) return step;
  const second = await runJest(step.name, [...args, '--maxWorkers=2', '--runTestsByPath', ...step.failedFiles]);
  const { failed } = second;
  const passed = step.passed + step.failed - failed;
  const output = [step.output, '――― second attempt ―――', second.output || 'All of them passed.'].join('\n\n');
  return { ...step, passed, failed, output, summary: summaryOf(passed, failed) };
}

/** Prints the output of steps that failed at any attempt, then one line per step, with failed steps last. */
export function report(steps) {
  const sorted = [...steps].sort((a, b) => Number(a.failed > 0) - Number(b.failed > 0));
  for (const { name, failed, failedFiles, output } of sorted) {
    if (output && (failed || failedFiles?.length || name === 'journeys'))
      console.log(`\n――― ${name} ―――\n\n${output.trim()}`);
  }
  console.log();
  for (const { name, summary } of sorted) console.log(`${name}: ${summary}`);
}
