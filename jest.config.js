const nodeGlobals = '<rootDir>/src/testing/nodeGlobals.js';
const endTimers = '<rootDir>/src/testing/endTimers.js';

const { transformIgnorePatterns } = require('jest-expo/jest-preset');

/** Packages of ES modules, which Jest takes only when they are transformed like our own files. */
const transforming = (...packages) =>
  transformIgnorePatterns.map((pattern) => pattern.replace('(?!(', `(?!(${packages.join('|')}|`));

const logic = {
  displayName: 'logic',
  preset: 'jest-expo/web',
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  testPathIgnorePatterns: ['\\.phone\\.test\\.'],
  transformIgnorePatterns: transforming('cookie'),
  setupFiles: [nodeGlobals],
  setupFilesAfterEnv: [endTimers],
};

// They come so for phones only.
const esModules = [
  '@quidone',
  '@reduxjs',
  '@rnmapbox',
  'immer',
  'react-redux',
  'redux',
  'reselect',
  'typed-redux-saga',
];

const phone = (platform) => ({
  displayName: platform,
  preset: `jest-expo/${platform}`,
  testMatch: ['<rootDir>/src/**/*.phone.test.tsx'],
  transformIgnorePatterns: transforming('cookie', ...esModules),
  resolver: 'react-native-reanimated/jest/resolver.js',
  setupFiles: [
    nodeGlobals,
    '<rootDir>/src/testing/phone.js',
    '<rootDir>/src/platform/phone.mocks.js',
  ],
  setupFilesAfterEnv: [endTimers, '<rootDir>/src/testing/patience.js'],
});

const sandbox = {
  displayName: 'sandbox',
  testEnvironment: 'node',
  transformIgnorePatterns: transforming('cookie'),
  testMatch: ['<rootDir>/{sandbox,scripts}/**/*.test.ts'],
};

module.exports = {
  projects: [logic, phone('android'), phone('ios'), sandbox],
  // The first test that mounts the app also waits until all of it has been transformed.
  testTimeout: 120_000,
  // A failed test may leave its sandbox open, which must not keep the run from ending.
  forceExit: true,
  // "npm test" shows failures and sums only.
  reporters: process.env.TEST_REPORT ? [['summary', { summaryThreshold: 0 }]] : ['default'],
};
