import { createHash, randomFillSync, randomUUID } from 'node:crypto';
import { resolve } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { nativeFiles } from './files';
import { network, PhoneRequest, PhoneSocket } from './network';
import { pdfViewer } from './pdfViewer';
import { phone } from './phone';
import { captureRef, ImageManipulator } from './pictures';
import { recorderLibrary } from './recorder';
import { sharedStorage } from './sharedStorage';
import { nativeSqlite } from './sqlite';

/**
 * Reaches prototypes without a global name, such as the one that all typed arrays share.
 */
const prototypeOf = (value: object) => Object.getPrototypeOf(value) as object;

/** The built-ins of Node's that the phones' engine lacks: an app that uses them fails there alone. */
const lacking: [holder: object, ...names: string[]][] = [
  [Array.prototype, 'toSorted'],
  [prototypeOf(Uint8Array.prototype), 'toSorted', 'toReversed', 'with'],
  [Array, 'fromAsync'],
  [Object, 'groupBy'],
  [Map, 'groupBy'],
  // Of all iterators, from Node 22 on.
  [prototypeOf(prototypeOf([].values())), 'map', 'filter', 'flatMap', 'reduce', 'toArray', 'forEach', 'some', 'find'],
];
// A name that this Node does not have either is no error: `Reflect.deleteProperty` just returns
// true for it.
for (const [holder, ...names] of lacking) for (const name of names) Reflect.deleteProperty(holder, name);
// And it reads no date with slashes.
globalThis.Date = new Proxy(Date, {
  // Looks at the first argument only: '2026/01/31' gives an Invalid Date, '2026-01-31' goes
  // through. Without arguments the text is 'undefined', which has no slash, so `new Date()` still
  // gives the present time. Passing `made` on keeps subclasses of Date what they are.
  construct: (real, given: unknown[], made) =>
    Reflect.construct(real, String(given[0]).includes('/') ? [NaN] : given, made) as Date,
});

Object.assign(globalThis, {
  FormData: jest.requireActual<{ default: unknown }>('react-native/Libraries/Network/FormData').default,
  XMLHttpRequest: PhoneRequest,
  WebSocket: PhoneSocket,
  // Expo's own needs a native half; the journeys call their school by Node's.
  fetch: (globalThis as { originalfetch?: typeof fetch }).originalfetch,
});

/**
 * `doMock` is not hoisted as `jest.mock` is, so the factories may use this module's imports and
 * variables. Each returns the one object made here, so its state outlasts a reset of the module
 * registry.
 */
const give = (name: string, library: object) => jest.doMock(name, () => library);
/** The native half of a library, whose JavaScript stays its own. */
const giveNative = (path: string, native: object) =>
  jest.doMock(resolve('node_modules', path), () => ({ __esModule: true, default: native }));

giveNative('expo-file-system/src/ExpoFileSystem', nativeFiles);
giveNative('expo-sqlite/build/ExpoSQLite', nativeSqlite);
jest.doMock(resolve('node_modules/expo-sqlite/build/SQLiteDevToolsClient'), () => ({
  registerDatabaseForDevToolsAsync: () => undefined,
  unregisterDatabaseForDevToolsAsync: () => undefined,
}));

const secrets = new Map<string, string>();
giveNative('expo-secure-store/build/ExpoSecureStore', {
  async getValueWithKeyAsync(key: string) {
    // A locked phone throws, while a key that was never set gives null: callers can tell "not now"
    // from "not there".
    if (phone.isLocked) throw new Error('Could not decrypt the value');
    return secrets.get(key) ?? null;
  },
  // The value comes before the key here, the reverse of `Map.set`.
  setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
  deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
});
giveNative('expo-crypto/build/ExpoCrypto', {
  getRandomValues: (bytes: Uint8Array) => randomFillSync(bytes),
  randomUUID,
  // Node's names lack the first hyphen: 'SHA-256' becomes 'SHA256'. The digest is hexadecimal
  // whatever further options a caller passes.
  digestStringAsync: async (name: string, text: string) => createHash(name.replace('-', '')).update(text).digest('hex'),
});

const granted = async () => ({ granted: true, canAskAgain: true });
/**
 * Makes a function that only records its arguments under the name, for the journeys to read back.
 */
const noted =
  (name: string) =>
  async (...given: unknown[]) =>
    phone.note(name, ...given);
/**
 * Picks that a small phone could not deliver, until `getPendingResultAsync` fetches them.
 */
let pending: object[] | undefined;
/**
 * Takes the next entry of `phone.picks`, so a journey must queue it before the app opens the
 * picker. The call is noted in any case.
 */
const picker = (name: string) => async (options: object) => {
  phone.note(name, options);
  const assets = phone.picks.shift();
  // The system ends a small phone's app behind the picker, so this promise never settles; the
  // picks wait in `pending`.
  if (phone.isSmall) {
    pending = assets;
    return new Promise(() => undefined);
  }
  // An empty list stands for a photo that cannot be read, which shows only after a second.
  if (assets?.length === 0) {
    await pause(1000);
    throw new Error('Cannot load representation of type public.jpeg');
  }
  // With nothing queued `assets` is undefined, and the user counts as having cancelled.
  return { canceled: !assets, assets: assets ?? null };
};

give('expo-network', network);
give('expo-media-library', {
  getPermissionsAsync: granted,
  requestPermissionsAsync: granted,
  Asset: {
    async create(address: string) {
      // PNG files begin with the byte 0x89, so a JPEG saved under a .png name is refused, and no
      // 'album' is noted.
      if (address.endsWith('.png') && phone.readFile(address)[0] !== 0x89)
        throw new Error('PHPhotosErrorDomain error 3302');
      phone.note('album', address);
    },
  },
});
give('expo-image-picker', {
  UIImagePickerPreferredAssetRepresentationMode: { Compatible: 'compatible' },
  VideoExportPreset: { H264_1920x1080: 6 },
  launchCameraAsync: picker('camera'),
  launchImageLibraryAsync: picker('library'),
  // Hands the picks over once: a second call gets null. On an iPhone the answer is null at once,
  // and the picks are dropped.
  async getPendingResultAsync() {
    const assets = phone.isIos ? undefined : pending;
    pending = undefined;
    return assets ? { canceled: false, assets } : null;
  },
});
give('expo-document-picker', { getDocumentAsync: picker('documents') });
give('expo-sharing', {
  async shareAsync(address: string, options: object) {
    // Refused before the note, so whatever stands under 'share' was a file that existed.
    if (!phone.hasFile(address)) throw new Error('Not allowed to read file under given URL.');
    phone.note('share', address, options);
  },
});
give('expo-print', { printAsync: noted('print') });
give('react-native-blob-util', { __esModule: true, default: sharedStorage });
give('expo-clipboard', { setStringAsync: noted('clipboard') });
give('expo-intent-launcher', {
  async startActivityAsync(...given: unknown[]) {
    // A bare phone has no app for the intent; otherwise the call returns at once, without waiting
    // for the other app.
    if (phone.isBare) throw new Error('No Activity found to handle Intent');
    phone.note('intent', ...given);
    return {};
  },
});
give('expo-camera', {
  CameraView: 'CameraView',
  // Rejects on both systems, so the app has to manage without this scanner.
  async scanFromURLAsync() {
    throw new Error('ML Kit is not available');
  },
  Camera: {
    getCameraPermissionsAsync: granted,
    requestCameraPermissionsAsync: granted,
    getMicrophonePermissionsAsync: granted,
    requestMicrophonePermissionsAsync: granted,
  },
});
/**
 * A player that stands still: `play` changes neither `playing` nor `currentTime`, and listeners
 * are never called.
 */
const player = () => ({
  play: () => undefined,
  pause: () => undefined,
  replay: () => undefined,
  release: () => undefined,
  playing: false,
  currentTime: 0,
  duration: 10,
  addListener: () => ({ remove: () => undefined }),
});
give('expo-video', { VideoView: 'VideoView', useVideoPlayer: player, createVideoPlayer: player });
give('react-native-webview', { __esModule: true, default: 'WebView', WebView: 'WebView' });
// `pdfViewer` is itself the factory, so it runs when the library is first required, not here.
jest.doMock('react-native-pdf', pdfViewer);
give('react-native-view-shot', { captureRef });
give('expo-image-manipulator', { ImageManipulator, SaveFormat: { PNG: 'png', JPEG: 'jpeg' } });
give('react-native-nitro-screen-recorder', recorderLibrary);

/**
 * Positions and locks are numbered apart: LANDSCAPE_LEFT is 3 as a position but 6 as a lock, so
 * neither may be used for the other.
 */
const Orientation = { UNKNOWN: 0, PORTRAIT_UP: 1, PORTRAIT_DOWN: 2, LANDSCAPE_LEFT: 3, LANDSCAPE_RIGHT: 4 };
const OrientationLock = {
  DEFAULT: 0,
  ALL: 1,
  PORTRAIT: 2,
  PORTRAIT_UP: 3,
  PORTRAIT_DOWN: 4,
  LANDSCAPE: 5,
  LANDSCAPE_LEFT: 6,
  LANDSCAPE_RIGHT: 7,
};
let turned = Orientation.PORTRAIT_UP;
const turnListeners = new Set<(event: object) => void>();
give('expo-screen-orientation', {
  Orientation,
  OrientationLock,
  getOrientationAsync: async () => turned,
  addOrientationChangeListener(listener: (event: object) => void) {
    turnListeners.add(listener);
    return { remove: () => turnListeners.delete(listener) };
  },
  async lockAsync(lock: number) {
    phone.note('lock', lock);
    // Lock 6 turns the phone to position 3; any other lock turns it upright, to 1.
    const next = lock === OrientationLock.LANDSCAPE_LEFT ? Orientation.LANDSCAPE_LEFT : Orientation.PORTRAIT_UP;
    // Listeners hear of real turns only: a second lock 6 in a row is noted but tells them nothing.
    if (next === turned) return;
    turned = next;
    turnListeners.forEach((listener) => listener({ orientationInfo: { orientation: turned } }));
  },
});

jest.doMock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.doMock('expo-application', () => ({
  ...jest.requireActual('expo-application'),
  // A getter, since `appBuild` may be set or changed after this object is made; each read sees the
  // present one.
  get applicationId() {
    return `com.mrkwt.app.${globalThis.appBuild?.package?.appType ?? 'xqteacher'}`;
  },
}));
jest.doMock('expo-device', () => ({
  ...jest.requireActual('expo-device'),
  hasPlatformFeatureAsync: async () => true,
}));
// An Android that grants whatever it is asked for.
const specs = 'react-native/src/private/specs_DEPRECATED/modules';
jest.doMock(`${specs}/NativePlatformConstantsAndroid`, () => ({
  __esModule: true,
  default: {
    getConstants: () => ({
      isTesting: true,
      reactNativeVersion: { major: 0, minor: 86, patch: 0 },
      Version: phone.apiLevel,
      Release: '14',
      Model: 'Phone',
      Brand: 'HUAWEI',
      Manufacturer: 'HUAWEI',
      uiMode: 'normal',
    }),
    getAndroidID: () => '',
  },
}));
jest.doMock(`${specs}/NativePermissionsAndroid`, () => ({
  __esModule: true,
  default: {
    checkPermission: async () => true,
    requestPermission: async () => 'granted',
    shouldShowRequestPermissionRationale: async () => false,
    requestMultiplePermissions: async (names: string[]) => Object.fromEntries(names.map((name) => [name, 'granted'])),
  },
}));

/** Neither system decodes an SVG. */
async function sizeOfPhoto(address: string) {
  // Goes by the ending alone. Any other address counts as 320 by 240, whatever the file holds.
  if (address.endsWith('.svg')) throw new Error('Unknown image format');
  return [320, 240] as const;
}
jest.doMock(`${specs}/NativeImageLoaderIOS`, () => ({ __esModule: true, default: { getSize: sizeOfPhoto } }));
jest.doMock(`${specs}/NativeImageLoaderAndroid`, () => ({
  __esModule: true,
  default: {
    // Android's loader answers with an object, { width: 320, height: 240 }, where that of iOS
    // gives the pair itself.
    async getSize(address: string) {
      const [width, height] = await sizeOfPhoto(address);
      return { width, height };
    },
  },
}));
