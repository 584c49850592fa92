module.exports = {
  preset: 'jest-expo/web',
  roots: ['<rootDir>/src', '<rootDir>/school'],
  setupFiles: ['./jest.setup.js'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: [
    'node_modules/(?!(?:.*/)?((jest-)?react-native|@react-native|expo|@expo|@react-navigation|@noble|idb|htmlparser2|domhandler|domutils|dom-serializer|domelementtype|entities|uuid)(/|-|$))',
  ],
};
