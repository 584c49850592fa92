import { edition } from '@/config/edition';
import { phone } from './phone.web';
import type { System } from './system';

/** A browser plays an Android phone; `window.phone.system` makes it another one. */
export const system: System = {
  os: 'android',
  apiLevel: 33,
  brand: 'browser',
  appName: edition.appName,
  isPad: false,
  isTV: false,
};

phone.system = system;
