// MobX's entry point for React Native is an ES module, which Jest doesn't compile.
const shared = {
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1', '^(mobx|mobx-react-lite)$': '$1/dist/index.js' },
};

// x.test.ts runs once, x.platforms.test.tsx as iOS, Android and web, x.web.test.tsx in a browser-like environment.
const app = (platform) => ({
  ...shared,
  preset: `jest-expo/${platform}`,
  displayName: platform,
  transform: { '\\.(png|jpg|webp|mp4)$': '<rootDir>/jest.assets.js' },
  testMatch: [
    '<rootDir>/src/**/*.platforms.test.{ts,tsx}',
    { ios: '<rootDir>/src/**/*.test.{ts,tsx}', web: '<rootDir>/src/**/*.web.test.{ts,tsx}' }[platform] ?? [],
  ].flat(),
  testPathIgnorePatterns: ['/node_modules/', ...(platform === 'web' ? [] : ['\\.web\\.test\\.'])],
  setupFiles: [platform === 'web' ? '<rootDir>/jest.setup.web.js' : '<rootDir>/jest.setup.js'],
  ...(platform === 'web' && { testEnvironment: '<rootDir>/jest.env.web.js' }),
});

const node = (name, more) => ({
  ...shared,
  ...more,
  displayName: name,
  testEnvironment: 'node',
  testMatch: [`<rootDir>/${name}/**/*.test.ts`],
  transform: { '\\.[jt]sx?$': 'babel-jest' },
});

/** Returns the project that runs the tests in `tools/phone/days` on one platform. */
const phone = (platform) => ({
  ...node(`phone-${platform}`, {
    // Yoga uses `import.meta`, which Babel replaces with `__ExpoImportMetaRegistry`.
    globals: { PHONE: platform, __ExpoImportMetaRegistry: {} },
    globalSetup: '<rootDir>/tools/run/beforePhones.mjs',
  }),
  testMatch: ['<rootDir>/tools/phone/days/*.test.ts'],
  transformIgnorePatterns: ['/node_modules/(?!yoga-layout)'],
});

module.exports = {
  projects: [
    ...['ios', 'android', 'web'].map(app),
    node('server'),
    node('tools', { testPathIgnorePatterns: ['/node_modules/', '/tools/phone/days/'] }),
    ...['ios', 'android'].map(phone),
    {
      ...node('journeys', { globalSetup: '<rootDir>/tools/run/beforeJourneys.mjs' }),
      testEnvironment: '<rootDir>/journeys/support/environment.js',
      setupFilesAfterEnv: ['<rootDir>/journeys/support/end.ts'],
    },
  ],
  // On the first run, the time includes compiling everything that a test uses.
  testTimeout: 90_000,
};
