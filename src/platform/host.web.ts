/*
 * Stands in for the native host in the browser: calls go to our own module through a recording
 * proxy, and events come from `DeviceEventEmitter`.
 */
import { DeviceEventEmitter } from 'react-native';
import { record } from './device/phone.web';

/** Always ours in the browser; every call is noted for the tests. */
export function hostModule<T extends object>(_name: string, ours: T): T {
  return new Proxy(ours, {
    get(module, operation, receiver) {
      const value: unknown = Reflect.get(module, operation, receiver);
      if (typeof value !== 'function') return value;
      return (...given: unknown[]) => {
        record(String(operation), ...given);
        // With the module itself as `this`, calls between its own methods bypass the proxy and
        // aren't recorded.
        return Reflect.apply(value, module, given) as unknown;
      };
    },
  });
}

export function onHostEvent<T>(_module: string, event: string, handler: (event: T) => void): () => void {
  const listener = DeviceEventEmitter.addListener(event, handler);
  return () => listener.remove();
}
