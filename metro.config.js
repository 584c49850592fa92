const { getDefaultConfig } = require('expo/metro-config');
const { lightStart } = require('./scripts/lightStart');

const config = getDefaultConfig(__dirname);
// What a build is made for is written into its modules, which the bundler keeps from one build to the next.
config.cacheVersion = `${config.cacheVersion} ${process.env.EXPO_PUBLIC_BUILD}`;

const serialize = config.serializer.customSerializer;

config.serializer.customSerializer = async (...args) => {
  const result = await serialize(...args);
  return result.artifacts ? lightStart(result) : result;
};

module.exports = config;
