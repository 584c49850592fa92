import { settings } from '@/config/build';

const isAllowed = (address: string) =>
  /^https:\/\//i.test(address) || (!settings.secure && /^http:\/\//i.test(address));

/** The address of a web page that may be shown, else that of an empty one. */
export const pageAddress = (address: string) => (isAllowed(address) ? address : 'about:blank');
