const { getDefaultConfig } = require('expo/metro-config');
const { lightStart } = require('./scripts/lightStart');

const config = getDefaultConfig(__dirname);
const serialize = config.serializer.customSerializer;

config.serializer.customSerializer = async (...args) => {
  const result = await serialize(...args);
  return result.artifacts ? lightStart(result) : result;
};

module.exports = config;
