const { TestEnvironment } = require('jest-environment-jsdom');

// jsdom leaves out what every browser has.
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    Object.assign(this.global, { fetch, Request, Response, Headers, TextEncoder, TextDecoder, structuredClone });
  }
};
