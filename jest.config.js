module.exports = {
  preset: 'jest-expo/web',
  // Whole screens are drawn in some tests, which takes its time on a loaded machine.
  testTimeout: 20000,
  roots: ['<rootDir>/src', '<rootDir>/school'],
  setupFiles: ['./jest.setup.js'],
  setupFilesAfterEnv: ['./jest.ending.js'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transform: { '\\.mjs$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
  transformIgnorePatterns: [
    'node_modules/(?!(?:.*/)?((jest-)?react-native|@react-native|expo|@expo|@react-navigation|@noble|idb|htmlparser2|domhandler|domutils|dom-serializer|domelementtype|entities|uuid|d3|internmap)(/|-|$))',
  ],
};
