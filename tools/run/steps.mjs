// The steps of `npm test` and `npm run check`: each ends as { name, passed, failed, summary, output }.
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { capture, root } from './prepare.mjs';

const env = { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) };
const program = (name) => join(root, 'node_modules', '.bin', name);

async function check(name, command, args) {
  const { code, output } = await capture(command, args, env);
  const isOk = code === 0;
  return { name, passed: Number(isOk), failed: Number(!isOk), summary: isOk ? 'ok' : 'failed', output };
}

/** Starts everything that reads the code without running it. */
export const checkCode = () => [
  check('types', program('tsc'), ['--noEmit']),
  check('lint', 'npm', ['run', '-s', 'lint']),
  check('format', program('oxfmt'), ['--check']),
];

const titled = (file, text) => `${relative(root, file)}\n\n${text.trimEnd()}\n`;

/** What a journey failed with at first, when its second attempt passed. */
const retried = ({ name, assertionResults }) =>
  assertionResults
    .filter(({ status, retryReasons }) => status === 'passed' && retryReasons?.length)
    .map(({ fullName, retryReasons }) =>
      titled(name, `  ● ${fullName}: passed only at the second attempt\n\n${retryReasons[0]}`),
    );

const QUIET = ['--silent', '--passWithNoTests', '--reporters=./tools/run/progress.cjs'];

/** Runs Jest. Unless told otherwise it only names failures while it runs; the output explains them. */
export async function runJest(name, args, options = QUIET) {
  const folder = mkdtempSync(join(tmpdir(), 'korvanta-test-'));
  const file = join(folder, 'results.json');
  const jest = spawn(program('jest'), [...options, '--json', `--outputFile=${file}`, ...args], {
    cwd: root,
    env,
    // The quiet reporter writes to the fourth.
    stdio: options === QUIET ? ['ignore', 'ignore', 'pipe', 'inherit'] : ['ignore', 'ignore', 'inherit'],
  });
  let complaints = '';
  jest.stderr?.setEncoding('utf8').on('data', (text) => (complaints += text));
  const code = await new Promise((resolve) => jest.on('close', resolve));
  const results = existsSync(file) && JSON.parse(readFileSync(file, 'utf8'));
  rmSync(folder, { recursive: true });
  if (!results)
    return { name, passed: 0, failed: 1, summary: 'failed', output: complaints || 'Jest ended without results.' };

  const passed = results.numPassedTests;
  const failed = results.numFailedTests + results.numRuntimeErrorTestSuites || Number(code !== 0);
  const failures = results.testResults.filter(({ status }) => status === 'failed');
  return {
    name,
    passed,
    failed,
    summary: failed ? `${failed} failed, ${passed} passed` : `${passed} passed`,
    output: [...results.testResults.flatMap(retried), ...failures.map((test) => titled(test.name, test.message))].join(
      '\n',
    ),
  };
}

/** Prints what the failed steps have to say, then a line for each step, the failed ones last. */
export function report(steps) {
  const sorted = [...steps].sort((a, b) => Number(a.failed > 0) - Number(b.failed > 0));
  for (const { name, failed, output } of sorted) {
    if (output && (failed || name === 'journeys')) console.log(`\n――― ${name} ―――\n\n${output.trim()}`);
  }
  console.log();
  for (const { name, summary } of sorted) console.log(`${name}: ${summary}`);
}
