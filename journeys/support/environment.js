const { TestEnvironment } = require('jest-environment-node');

/** Reports a failure when it happens. In `afterEach` the page may have changed. */
module.exports = class extends TestEnvironment {
  async handleTestEvent({ name, test, error }) {
    if (name === 'test_fn_failure') await this.global.keepPages?.(test, error);
  }
};
