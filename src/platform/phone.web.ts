import { settings } from '@/config/build';

/**
 * The door through which a test plays the phone around the app: `window.phone`. Every platform module adds what can be
 * read and preset of it. Only the local build opens it.
 */
export interface Phone {
  [part: string]: unknown;
}

declare global {
  interface Window {
    phone?: Phone;
    /** Set by a test before the app's scripts run: parts merged over the modules' own state. */
    phonePresets?: { [part: string]: Record<string, unknown> };
  }
}

export const phone: Phone = new Proxy({} as Phone, {
  set(parts, name: string, part: unknown) {
    const preset = window.phonePresets?.[name];
    if (preset && typeof part === 'object') Object.assign(part as object, preset);
    parts[name] = part;
    return true;
  },
});

if (!settings.secure) window.phone = phone;
