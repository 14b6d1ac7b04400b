const { writeFileSync } = require('node:fs');
const { relative } = require('node:path');

const isFailed = ({ numFailingTests, testExecError }) => numFailingTests > 0 || !!testExecError;
const titled = (file, text) => `${relative(process.cwd(), file)}\n\n${text.trimEnd()}\n`;

/** Returns the first error of each test that passed only when it was retried. */
const retried = ({ testFilePath, testResults }) =>
  testResults
    .filter(({ status, retryReasons }) => status === 'passed' && retryReasons?.length)
    .map(({ fullName, retryReasons }) =>
      titled(testFilePath, `  ● ${fullName}: passed only at the second attempt\n\n${retryReasons[0]}`),
    );

/** Writes Jest's results for `steps.mjs`. With `QUIET_TESTS`, also prints the names of journeys and failed files. */
module.exports = class {
  onTestResult({ path, context }, result) {
    if (!process.env.QUIET_TESTS) return;
    if (!isFailed(result) && context.config.displayName.name !== 'journeys') return;
    const seconds = Math.round((result.perfStats.end - result.perfStats.start) / 1000);
    process.stdout.write(`${isFailed(result) ? 'failed' : 'ok'}: ${relative(process.cwd(), path)} (${seconds} s)\n`);
  }

  onRunComplete(_, { numPassedTests, numFailedTests, numRuntimeErrorTestSuites, testResults }) {
    const failures = testResults.filter(isFailed).map((file) => titled(file.testFilePath, file.failureMessage));
    const results = {
      failedFiles: testResults.filter(isFailed).map(({ testFilePath }) => testFilePath),
      passed: numPassedTests,
      failed: numFailedTests + numRuntimeErrorTestSuites,
      output: [...testResults.flatMap(retried), ...failures].join('\n'),
    };
    writeFileSync(process.env.TEST_RESULTS, JSON.stringify(results));
  }
};
