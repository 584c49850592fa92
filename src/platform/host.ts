import { NativeModules } from 'react-native';

/** The phone's own module where the native host offers one, ours everywhere else. */
export function hostModule<T extends object>(name: string, ours: T): T {
  return (NativeModules[name] as T | undefined) ?? ours;
}
