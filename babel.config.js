const { join } = require('node:path');

/** These register something when they are set up, or are needed by every component. */
const EAGER = ['react', 'react/jsx-runtime', 'expo', 'expo-asset', 'expo-task-manager'];
const isLazy = (path) => !EAGER.includes(path);
const isLazyModuleOfOurs = (path) => /^(\.|@\/)/.test(path);

/** Modules are set up at their first use, not when a module that imports them is. */
const preset = (lazyImports) => ['babel-preset-expo', { lazyImports, disableImportExportTransform: false }];

module.exports = (api) => {
  // A phone begins with the whole app, so there packages wait for their first use too.
  const isPhone = api.caller((caller) => ['ios', 'android'].includes(caller?.platform)) && !api.env('test');
  if (isPhone) return { presets: [preset(isLazy)] };
  return {
    presets: ['babel-preset-expo'],
    overrides: [{ test: (file) => !!file?.startsWith(join(__dirname, 'src')), presets: [preset(isLazyModuleOfOurs)] }],
    plugins: api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
