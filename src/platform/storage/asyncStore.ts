import Storage from 'expo-sqlite/kv-store';

/** Large texts that may arrive late, like the saved query cache. */
export const asyncStore = {
  keys: (): Promise<string[]> => Storage.getAllKeysAsync(),
  get: (key: string): Promise<string | null> => Storage.getItemAsync(key),
  set: (key: string, text: string): Promise<void> => Storage.setItemAsync(key, text),
  remove: (key: string): Promise<void> => Storage.removeItemAsync(key).then(() => undefined),
};
