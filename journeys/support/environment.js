const { TestEnvironment } = require('jest-environment-node');

/** Reports a failure the moment it happens: `afterEach` is too late, the page has moved on by then. */
module.exports = class extends TestEnvironment {
  async handleTestEvent({ name, test, error }) {
    if (name === 'test_fn_failure') await this.global.keepPages?.(test, error);
  }
};
