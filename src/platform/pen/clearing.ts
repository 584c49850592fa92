import { DeviceEventEmitter } from 'react-native';

/** A clear reaches the school a moment after this device; a download in between would bring the strokes back. */
const longestClear = 5000;

/** Name of the app-wide event that says: this device's copy is gone only to be downloaded again. */
export const renewalName = (userId: string, pageId: number, pageType: string) => `${userId}_${pageId}_${pageType}`;

const awaited = new Map<string, { end(): void; settled: Promise<void> }>();

export function awaitSchool(name: string) {
  awaited.get(name)?.end();
  let end = () => undefined as void;
  const settled = new Promise<void>((resolve) => {
    const timer = setTimeout(() => end(), longestClear);
    const renewal = DeviceEventEmitter.addListener(name, () => end());
    end = () => {
      clearTimeout(timer);
      renewal.remove();
      awaited.delete(name);
      resolve();
    };
  });
  awaited.set(name, { end, settled });
}

/** Whoever asks for a renewal knows that the school is done. */
export const schoolIsDone = (name: string) => awaited.get(name)?.end();
export const clearOnItsWay = (name: string) => awaited.get(name)?.settled;
