import { DeviceEventEmitter, NativeEventEmitter, NativeModules, type NativeModule } from 'react-native';

/** The phone's own module where the native host offers one, ours everywhere else. */
export function hostModule<T extends object>(name: string, ours: T): T {
  return (NativeModules[name] as T | undefined) ?? ours;
}

/** Listens to a host module's events, or to those that ours sends by `DeviceEventEmitter`. */
export function onHostEvent<T>(module: string, event: string, handler: (event: T) => void): () => void {
  const native = NativeModules[module] as NativeModule | undefined;
  const source = native ? new NativeEventEmitter(native) : DeviceEventEmitter;
  const listener = source.addListener(event, (given: unknown) => handler(given as T));
  return () => listener.remove();
}
