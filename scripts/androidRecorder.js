const {
  withAndroidScreenRecording,
} = require('react-native-nitro-screen-recorder/lib/commonjs/expo-plugin/android/withAndroidScreenRecording');

/** Android's half of the recorder's own plugin. The other gives iPhones an extension that records every app. */
module.exports = (config) => withAndroidScreenRecording(config);
