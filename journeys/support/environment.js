const { TestEnvironment } = require('jest-environment-node');

/** Saves the pages as soon as a test fails, because they may have changed by the time `afterEach` runs. */
module.exports = class extends TestEnvironment {
  async handleTestEvent({ name, test, error }) {
    if (name === 'test_fn_failure') await this.global.keepPages?.(test, error);
  }
};
