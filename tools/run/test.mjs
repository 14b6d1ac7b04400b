// npm test: checks types, lint and format, and runs the unit tests, the browser tests and the tests on simulated
// phones. The last line of its output says how many have passed and failed.
// npm test -- PATH [-t "title"]: runs only the tests at this path, whichever kind they are.
import { availableParallelism } from 'node:os';
import { buildPhones, buildWeb, chromium, install } from './prepare.mjs';
import { checkCode, report, retryFailed, runJest } from './steps.mjs';

const args = process.argv.slice(2);
install();
const steps = args.length ? [await runJest('tests', args, { isQuiet: false })] : await runAll();
const count = (key) => steps.reduce((sum, step) => sum + step[key], 0);
const [passed, failed] = [count('passed'), count('failed')];
if (passed + failed === 0) console.log(`No test matches ${args.join(' ')}`);
console.log(`${passed} passed, ${failed} failed`);
process.exit(passed && !failed ? 0 : 1);

async function runAll() {
  chromium(); // fails early if there is no browser
  const isolated = ['--selectProjects', 'ios', 'android', 'web', 'server', 'tools'];
  const builds = [buildWeb(), buildPhones()];
  const [units, ...checks] = await Promise.all([runJest('units', isolated), ...checkCode()]);
  await Promise.all(builds);
  // Leave some processors free, because journeys would time out if their browsers had to wait for one.
  const workers = Math.max(1, Math.floor(availableParallelism() * 0.75));
  const browsers = ['--selectProjects', 'journeys'];
  const devices = ['--selectProjects', 'phone-ios', 'phone-android'];
  // Phones are idle most of the time, so run them in parallel with the journeys.
  const [journeys, phones] = await Promise.all([
    runJest('journeys', [...browsers, `--maxWorkers=${workers}`]),
    runJest('phones', [...devices, `--maxWorkers=${workers}`]),
  ]);
  const steps = [
    ...checks,
    await retryFailed(units, isolated),
    await retryFailed(journeys, browsers),
    await retryFailed(phones, devices),
  ];
  report(steps);
  return steps;
}
