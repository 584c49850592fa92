import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';

const names = ['chromium', 'chromium-browser', 'google-chrome'];

/** The browser that journeys and benchmarks drive: CHROMIUM, or the one on the path. */
export function chromiumPath(): string {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const folder of (process.env.PATH ?? '').split(':')) {
    const found = names.map((name) => `${folder}/${name}`).find(existsSync);
    if (found) return found;
  }
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium and a Chinese font …');
    execFileSync('sh', ['-c', 'apt-get update -qq && apt-get install -yqq chromium fonts-noto-cjk'], {
      stdio: 'ignore',
    });
    return '/usr/bin/chromium';
  }
  throw new Error(
    'The journeys need Chromium: install it (Debian: apt-get install chromium fonts-noto-cjk) or set CHROMIUM.',
  );
}

const unwantedFeatures = [
  // Every new device would load the address bar's popups, which costs as much as starting the app.
  'WebUIOmniboxPopup,WebUIOmniboxAimPopup,WebUIReloadButton,InitialWebUI,SpareRendererForSitePerProcess',
  // Playwright turns these off, and a second list replaces its own.
  'AimEnabled,AvoidCorsURLLoaderRestartOnRedirect,AvoidUnnecessaryBeforeUnloadCheckSync,DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable,HttpsUpgrades,LensOverlay,MediaRouter,NetworkTimeServiceQuerying',
  'OptimizationHints,PaintHolding,PreconnectToSearch,SuppressFullscreenFromUnfocusedView,ThirdPartyStoragePartitioning',
];

/** Spares the journeys the browser's work that no page needs. */
export const lightArguments = [`--disable-features=${unwantedFeatures.join()}`];

/** The recorder gets the real tab unasked, and a microphone that beeps. */
export const recordingArguments = [
  '--auto-accept-this-tab-capture',
  '--auto-accept-camera-and-microphone-capture',
  '--use-fake-device-for-media-stream',
];
