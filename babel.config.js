const { join } = require('node:path');

/** Packages that register something when they are initialized, or that every component needs. */
const EAGER = ['react', 'react/jsx-runtime', 'expo', 'expo-asset', 'expo-task-manager'];
const isLazy = (path) => !EAGER.includes(path);
const isLazyModuleOfOurs = (path) => /^(\.|@\/)/.test(path);

/** Initializes imported modules when they are first used, instead of with the module that imports them. */
const preset = (lazyImports) => ['babel-preset-expo', { lazyImports, disableImportExportTransform: false }];

module.exports = (api) => {
  // Phones load the whole app at startup, so initialize packages on first use, not just our own modules.
  const isPhone = api.caller((caller) => ['ios', 'android'].includes(caller?.platform)) && !api.env('test');
  if (isPhone) return { presets: [preset(isLazy)] };
  return {
    presets: ['babel-preset-expo'],
    overrides: [{ test: (file) => !!file?.startsWith(join(__dirname, 'src')), presets: [preset(isLazyModuleOfOurs)] }],
    plugins: api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
