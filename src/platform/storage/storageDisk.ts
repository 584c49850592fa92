import { bytesToHex, hexToBytes } from '@noble/ciphers/utils.js';
import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import Storage from 'expo-sqlite/kv-store';

const secretKey = 'storage_secret';
const prefix = 'kv/';

/** Where `storage` keeps its sealed texts on a phone; the key lies in the system's secure store. */
export const disk = {
  async secret(anew: boolean): Promise<Uint8Array> {
    const kept = anew ? null : await SecureStore.getItemAsync(secretKey);
    if (kept) return hexToBytes(kept);
    const fresh = getRandomBytes(32);
    await SecureStore.setItemAsync(secretKey, bytesToHex(fresh));
    return fresh;
  },
  all: () =>
    Storage.getAllKeysSync()
      .filter((key) => key.startsWith(prefix))
      .map((key) => [key.slice(prefix.length), Storage.getItemSync(key) ?? ''] as const),
  write: (key: string, text: string) => Storage.setItemSync(prefix + key, text),
  remove: (key: string) => void Storage.removeItemSync(prefix + key),
  /** Here the app has but one window. */
  onOtherWindow: (_reader: (key: string, text: string | null) => void): void => undefined,
  random: (length: number) => getRandomBytes(length),
  toText: bytesToHex,
  fromText: hexToBytes,
};
