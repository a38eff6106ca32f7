const nodeGlobals = '<rootDir>/src/testing/nodeGlobals.js';
const endTimers = '<rootDir>/src/testing/endTimers.js';

const { transformIgnorePatterns } = require('jest-expo/jest-preset');

/** Packages that consist of ES modules: Jest can't run them untransformed. */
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

// These consist of ES modules only in their form for phones.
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
  // The first test that mounts the app also waits for all of its code to be transformed.
  testTimeout: 120_000,
  // A failed test may leave its sandbox running: that must not keep the run from ending.
  forceExit: true,
  // "npm test" shows failures and sums only.
  reporters: process.env.TEST_REPORT ? [['summary', { summaryThreshold: 0 }]] : ['default'],
};
