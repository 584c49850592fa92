import { DeviceEventEmitter } from 'react-native';

/** A clear reaches the school a moment after this device; a download in between would bring the strokes back. */
const longestClear = 5000;

interface PageName {
  userId: string;
  pageId: number;
  pageType: string;
}

/** Name of the app-wide event that has the open views read a page again, now that the school is done with it. */
export const renewalName = ({ userId, pageId, pageType }: PageName) => `${userId}_${pageId}_${pageType}`;
export const renewPage = (page: PageName) => DeviceEventEmitter.emit(renewalName(page));

const clears = new Map<string, Promise<void>>();

export function awaitSchool(page: PageName) {
  const name = renewalName(page);
  const clear = new Promise<void>((resolve) => {
    function end() {
      clearTimeout(timer);
      renewal.remove();
      if (clears.get(name) === clear) clears.delete(name);
      resolve();
    }
    const timer = setTimeout(end, longestClear);
    const renewal = DeviceEventEmitter.addListener(name, end);
  });
  clears.set(name, clear);
}

/** Absent when none is on its way. */
export const clearOnItsWay = (page: PageName) => clears.get(renewalName(page));
