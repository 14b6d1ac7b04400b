const { relative } = require('node:path');

// A packaged file reads as its address, as in browsers, so that tests can tell pictures apart.
module.exports = {
  process: (_, file) => ({
    code: `module.exports = ${JSON.stringify({ uri: relative(__dirname, file), width: 72, height: 72 })};`,
  }),
  getCacheKey: (_, file) => file,
};
