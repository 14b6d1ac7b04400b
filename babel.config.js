const { join } = require('node:path');

const lazyImports = (path) => /^(\.|@\/)/.test(path);

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      // Our own modules are set up at their first use, on every platform and in tests alike.
      {
        test: (file) => !!file?.startsWith(join(__dirname, 'src')),
        presets: [['babel-preset-expo', { lazyImports, disableImportExportTransform: false }]],
      },
    ],
    plugins: process.env.NODE_ENV === 'test' ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
