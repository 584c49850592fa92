import { Camera } from 'expo-camera';
import { hasPlatformFeatureAsync } from 'expo-device';
import * as MediaLibrary from 'expo-media-library';
import { Linking, PermissionsAndroid, type Permission } from 'react-native';
import { system } from './system';

/**
 * granted; limited: partial access to the photos; denied: not granted, the system may still ask; blocked: refused for
 * good; unavailable: the device lacks the feature.
 */
export type Status = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/** Reads a status, or asks the user first. Names are Android's own; on iOS they are the kinds below. */
interface Keeper {
  check(name: string): Promise<Status>;
  request(name: string): Promise<Status>;
}

const location = PermissionsAndroid.PERMISSIONS.ACCESS_FINE_LOCATION;
const roughLocation = PermissionsAndroid.PERMISSIONS.ACCESS_COARSE_LOCATION;

const android: Keeper = {
  check: async (name) => ((await PermissionsAndroid.check(name as Permission)) ? 'granted' : 'denied'),
  async request(name) {
    // The system ignores a request for the exact location alone.
    const asked = name === location ? [location, roughLocation] : [name as Permission];
    const answer = (await PermissionsAndroid.requestMultiple(asked))[name as Permission];
    return answer === 'never_ask_again' ? 'blocked' : answer;
  },
};

type Answer = Awaited<ReturnType<typeof MediaLibrary.getPermissionsAsync>>;

const iosKinds: Record<string, { check(): Promise<Answer>; request(): Promise<Answer> }> = {
  camera: { check: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  microphone: { check: Camera.getMicrophonePermissionsAsync, request: Camera.requestMicrophonePermissionsAsync },
  photo: { check: () => MediaLibrary.getPermissionsAsync(), request: () => MediaLibrary.requestPermissionsAsync() },
};

function statusOf({ granted, canAskAgain, accessPrivileges }: Answer): Status {
  if (accessPrivileges === 'limited') return 'limited';
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

/** Bluetooth and location have no row: iOS asks by itself when the pen first needs them. */
const ios: Keeper = {
  check: async (name) => (iosKinds[name] ? statusOf(await iosKinds[name].check()) : 'granted'),
  request: async (name) => (iosKinds[name] ? statusOf(await iosKinds[name].request()) : 'granted'),
};

const keeper = system.os === 'android' ? android : ios;

export const permissions = {
  /** All at once. */
  async check(names: readonly string[]): Promise<Record<string, Status>> {
    const each = names.map(async (name) => [name, await keeper.check(name).catch(() => 'unavailable')] as const);
    return Object.fromEntries(await Promise.all(each)) as Record<string, Status>;
  },
  /** Opens the system's own dialog. */
  request: (name: string): Promise<Status> => keeper.request(name).catch(() => 'blocked'),
  openSettings: (): Promise<void> => Linking.openSettings().catch(() => undefined),
  /** Asked on Android only: every iPhone has one. */
  hasCamera: (): Promise<boolean> => hasPlatformFeatureAsync('android.hardware.camera.any').catch(() => true),
};
