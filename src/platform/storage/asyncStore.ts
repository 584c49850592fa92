import Storage from 'expo-sqlite/kv-store';
import { turns } from '@/platform/turns';

/** SQLite's statements overtake each other: what a logout removes would come back with its last save. */
const write = turns();

/** Large texts that may arrive late, like the saved query cache. */
export const asyncStore = {
  keys: (): Promise<string[]> => Storage.getAllKeysAsync(),
  get: (key: string): Promise<string | null> => Storage.getItemAsync(key),
  set: (key: string, text: string): Promise<void> => write(() => Storage.setItemAsync(key, text)),
  remove: (key: string): Promise<void> => write(() => Storage.removeItemAsync(key)).then(() => undefined),
};
