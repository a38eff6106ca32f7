const logic = {
  displayName: 'logic',
  preset: 'jest-expo/web',
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  testPathIgnorePatterns: ['\\.phone\\.test\\.'],
  setupFiles: ['<rootDir>/src/testing/nodeGlobals.js'],
};

const sandbox = {
  displayName: 'sandbox',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/sandbox/**/*.test.ts'],
};

module.exports = { projects: [logic, sandbox] };
