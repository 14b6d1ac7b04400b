const { relative } = require('node:path');

// Replaces pictures and clips with their paths, so that tests can tell them apart.
module.exports = {
  process: (_, file) => ({
    code: `module.exports = ${JSON.stringify({ uri: relative(__dirname, file), width: 72, height: 72 })};`,
  }),
  getCacheKey: (_, file) => file,
};
