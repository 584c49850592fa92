import type { Status } from './permissions';
import { askForPermission, phone, record } from './phone.web';

/** The browser asks by itself where it must, so everything counts as granted that a test doesn't name. */
const statusOf = (name: string): Status => phone.permissions.get()[name] ?? 'granted';

export const permissions = {
  check: async (names: readonly string[]): Promise<Record<string, Status>> =>
    Object.fromEntries(names.map((name) => [name, statusOf(name)])),
  async request(name: string): Promise<Status> {
    record('requestPermission', name);
    if (statusOf(name) !== 'denied') return statusOf(name);
    const answer = await askForPermission();
    phone.permissions.set({ [name]: answer });
    return answer;
  },
  async openSettings(): Promise<void> {
    record('openSettings');
  },
  hasCamera: async (): Promise<boolean> => statusOf('camera') !== 'unavailable',
};
