module.exports = (api) => {
  api.cache(true);
  return {
    // Our own modules are set up at their first use, on every platform and in tests alike.
    presets: [['babel-preset-expo', { lazyImports: (path) => /^(\.|@\/)/.test(path) }]],
    plugins: process.env.NODE_ENV === 'test' ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
