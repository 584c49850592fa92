import 'tsx/cjs';
import type { ConfigContext, ExpoConfig } from 'expo/config';
import { withAndroidManifest, withSettingsGradle } from 'expo/config-plugins';
import { packageRecord, settings } from './src/config/build';
import { edition } from './src/config/edition';

const launchPicture = packageRecord.appType === 'xq' ? 'splash_stu' : 'splash';

/** `app.json` holds what all builds share; this adds what the edition and the school decide. */
export default ({ config }: ConfigContext): ExpoConfig => {
  const { version, build, appName, packageId } = edition;
  const complete = withPlainProjectName({
    ...config,
    slug: config.slug!,
    name: appName,
    version,
    android: { ...config.android, package: packageId, versionCode: build },
    ios: { ...config.ios, bundleIdentifier: packageId, buildNumber: String(build) },
    plugins: [
      ...config.plugins!,
      // Androids cut the picture to a circle 192 wide, and it ends within.
      ['expo-splash-screen', { image: `./assets/image/${launchPicture}@2x.png`, imageWidth: 160 }],
    ],
  });
  const turning = withTurningTablets(complete);
  return settings.secure ? turning : withPlainHttp(turning);
};

/** Gradle refuses the app's own name on machines whose encoding has no Chinese. */
const withPlainProjectName = (config: ExpoConfig) =>
  withSettingsGradle(config, (given) => {
    const named = given.modResults.contents.replace(/^rootProject\.name = .*$/m, `rootProject.name = '${config.slug}'`);
    given.modResults.contents = named;
    return given;
  });

/** Since Android 16 a tablet turns for no app that doesn't say that it needs it; iPads have `requireFullScreen`. */
const withTurningTablets = (config: ExpoConfig) =>
  withAndroidManifest(config, (given) => {
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    const property = [{ $: { 'android:name': name, 'android:value': 'true' } }];
    Object.assign(given.modResults.manifest.application![0]!, { property });
    return given;
  });

/** Both systems refuse addresses without TLS unless the app says that it needs them. */
function withPlainHttp(config: ExpoConfig): ExpoConfig {
  config.ios!.infoPlist = { ...config.ios!.infoPlist, NSLocalNetworkUsageDescription: '用于连接本地的学校' };
  return withAndroidManifest(config, (given) => {
    given.modResults.manifest.application![0]!.$['android:usesCleartextTraffic'] = 'true';
    return given;
  });
}
