const { TestEnvironment } = require('jest-environment-jsdom');

// Adds globals that all browsers have but jsdom lacks.
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    Object.assign(this.global, { fetch, Request, Response, Headers, TextEncoder, TextDecoder, structuredClone });
  }
};
