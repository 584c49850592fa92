import { Linking, PermissionsAndroid, type Permission } from 'react-native';

/**
 * granted; limited: partial access to the photos; denied: not granted, the system may still ask; blocked: refused for
 * good; unavailable: the device lacks the feature.
 */
export type Status = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

export const permissions = {
  /** All at once. */
  async check(names: readonly string[]): Promise<Record<string, Status>> {
    const each = names.map(async (name) => [name, await check(name)] as const);
    return Object.fromEntries(await Promise.all(each));
  },
  /** Opens the system's own dialog. */
  async request(name: string): Promise<Status> {
    const answer = await PermissionsAndroid.request(name as Permission);
    return answer === 'never_ask_again' ? 'blocked' : answer;
  },
  openSettings: () => Linking.openSettings(),
  hasCamera: async () => true,
};

const check = async (name: string): Promise<Status> =>
  (await PermissionsAndroid.check(name as Permission)) ? 'granted' : 'denied';
