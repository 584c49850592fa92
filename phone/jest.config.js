const { mkdtempSync } = require('node:fs');
const { tmpdir } = require('node:os');
const { join, resolve } = require('node:path');
const { moduleNameMapper, transform, transformIgnorePatterns } = require('../jest.config');

// The school beside it counts days and weeks as the phone does.
process.env.TZ = 'Asia/Shanghai';

/** Each file's phone has a folder in it. */
process.env.PHONES = mkdtempSync(join(tmpdir(), 'phones-'));

const rootDir = resolve(__dirname, '..');

/** The app as one of the phones' systems has it. */
const on = (system) => ({
  preset: `jest-expo/${system}`,
  rootDir,
  roots: ['<rootDir>/phone', '<rootDir>/src/platform/pen/store'],
  // What the phones keep in another way than browsers passes the same tests.
  testMatch: ['**/*.phone.ts?(x)', '**/pen/store/*.test.ts'],
  setupFiles: ['react-native-gesture-handler/jestSetup', './phone/system/setup.ts'],
  moduleNameMapper,
  transform,
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('|expo|', '|expo|@sentry|immer|@reduxjs|react-redux|test-renderer|@testing-library|'),
  ),
});

module.exports = {
  rootDir,
  testTimeout: 300_000,
  globalTeardown: './phone/system/removePhones.js',
  projects: [on('android'), on('ios')],
};
