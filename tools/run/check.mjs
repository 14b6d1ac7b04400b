// npm run check: quickly checks types, lint and format, and runs the tests closest to the changes since the last
// commit.
import { execFileSync } from 'node:child_process';
import { nearTests } from './nearTests.mjs';
import { install, root } from './prepare.mjs';
import { checkCode, report, runJest } from './steps.mjs';

const MAX_TEST_FILES = 20;

function changedFiles() {
  const status = execFileSync('git', ['status', '--porcelain', '-z', '-uall', '--no-renames'], { cwd: root });
  return status
    .toString()
    .split('\0')
    .filter(Boolean)
    .map((line) => line.slice(3));
}

async function runNearTests() {
  const none = (summary) => ({ name: 'tests', passed: 0, failed: 0, summary, output: '' });
  const changed = changedFiles();
  if (!changed.length) return none('none run, as nothing has changed since the last commit');
  const found = nearTests(changed);
  const journeys = found.filter((file) => /^(journeys|tools\/phone\/days)\//.test(file));
  const units = found.filter((file) => !journeys.includes(file));
  const chosen = units.splice(0, MAX_TEST_FILES);
  const notRun = [
    units.length ? `; ${units.length} more test files, further from the change, not run` : '',
    journeys.length ? `; not run: npm test -- ${journeys.join(' ')}` : '',
  ].join('');
  if (!chosen.length) return none(`no unit test reaches the change${notRun}`);
  const projects = ['ios', 'server', 'tools', ...(chosen.some((file) => file.includes('.web.test.')) ? ['web'] : [])];
  const tests = await runJest('tests', ['--selectProjects', ...projects, '--runTestsByPath', ...chosen]);
  return { ...tests, summary: tests.summary + notRun };
}

install();
const steps = await Promise.all([...checkCode(), runNearTests()]);
report(steps);
process.exit(steps.some(({ failed }) => failed) ? 1 : 0);
