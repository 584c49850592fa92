import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

/** The facts about the device that the app's rules ask for. What is only done in another way has a file for each system. */
export interface System {
  os: 'android' | 'ios';
  /** Android API level, or the system's major version on iOS. */
  apiLevel: number;
  brand: string;
  appName: string;
  isPad: boolean;
  isTV: boolean;
}

export const system: System = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  apiLevel: parseInt(String(Platform.Version), 10),
  brand: Device.brand ?? '',
  appName: Application.applicationName ?? '',
  isPad: Device.deviceType === Device.DeviceType.TABLET,
  isTV: Device.deviceType === Device.DeviceType.TV,
};
