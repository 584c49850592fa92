/** @jest-environment node */
import type { AndroidManifest, ExportedConfig, Mod } from 'expo/config-plugins';
import app from '../../app.json';
import type { GivenBuild } from './build';

// Jest reads TypeScript by itself.
jest.mock('tsx/cjs', () => ({}));

/** What `expo prebuild` is told of a build. */
async function projectsOf(build: GivenBuild) {
  // The build module reads this global while it is being evaluated, so it must be set before the
  // import below.
  globalThis.appBuild = build;
  // Without the reset, a second call would get the cached modules and so the edition of the first
  // build.
  jest.resetModules();
  const { default: configure } = await import('../../app.config');
  const { name, version, android, ios, mods }: ExportedConfig = configure({ config: app.expo } as never);
  // The least manifest that the mod can work on: one application element with no attributes or
  // properties yet. The mod changes this object in place, and the result is read back from it.
  const application = { $: {} as Record<string, string>, property: [] as { $: Record<string, string> }[] };
  const manifest = mods?.android?.manifest as Mod<AndroidManifest> | undefined;
  // Runs the mod by hand, as no prebuild does it here. If there were no mod, the element would
  // stay empty and both flags would come out false.
  await manifest?.({ modResults: { manifest: { application: [application] } }, modRequest: {} } as never);
  return {
    name,
    version,
    android: { id: android!.package, build: android!.versionCode },
    ios: { id: ios!.bundleIdentifier, build: ios!.buildNumber },
    plainHttp: application.$['android:usesCleartextTraffic'] === 'true',
    turnsTablets: application.property.some(({ $ }) => $['android:name']!.endsWith('ALLOW_RESTRICTED_RESIZABILITY')),
  };
}

test('each edition is installed under its own name and id, as an update of the one before', async () => {
  // An empty build takes every default: nativeType xqteacher and TLS switched on.
  expect(await projectsOf({})).toEqual({
    name: '禾川学伴老师',
    version: '5.5.1',
    android: { id: 'com.mrkwt.app.xqteacher', build: 140 },
    ios: { id: 'com.mrkwt.app.xqteacher', build: '140' },
    plainHttp: false,
    turnsTablets: true,
  });
  // Only two package fields are given and the rest come from the defaults; localSchool is what
  // switches `secure` off.
  const student = { package: { appType: 'xq', nativeType: 'xq' }, localSchool: '192.168.1.5:8080' };
  expect(await projectsOf(student)).toEqual({
    name: '禾川学伴',
    version: '5.5.1',
    android: { id: 'com.mrkwt.app.xq', build: 131 },
    ios: { id: 'com.mrkwt.app.xq', build: '131' },
    // Only the local school goes without TLS.
    plainHttp: true,
    turnsTablets: true,
  });
});
