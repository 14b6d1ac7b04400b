const { writeSync } = require('node:fs');
const { relative } = require('node:path');

/** Names each journey and each failed test file when it ends. `steps.mjs` prints the details when all have. */
module.exports = class {
  onTestResult({ path, context }, { numFailingTests, testExecError, perfStats }) {
    const isFailed = numFailingTests > 0 || testExecError;
    if (!isFailed && context.config.displayName.name !== 'journeys') return;
    const seconds = Math.round((perfStats.end - perfStats.start) / 1000);
    writeSync(3, `${isFailed ? 'failed' : 'ok'}: ${relative(context.config.rootDir, path)} (${seconds} s)\n`);
  }
};
