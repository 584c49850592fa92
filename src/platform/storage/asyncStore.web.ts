/*
 * Keeps texts by key in an IndexedDB database of its own for each data space; every call first
 * awaits the one shared opening.
 */
import { openDB } from 'idb';
import { build } from '@/config/build';

const db = openDB(`async${build.dataSpace}`, 1, { upgrade: (fresh) => void fresh.createObjectStore('texts') });

export const asyncStore = {
  keys: async (): Promise<string[]> => (await (await db).getAllKeys('texts')) as string[],
  // A missing key gives undefined in IndexedDB, but callers get null.
  get: async (key: string): Promise<string | null> => ((await (await db).get('texts', key)) as string) ?? null,
  set: async (key: string, text: string): Promise<void> => void (await (await db).put('texts', text, key)),
  remove: async (key: string): Promise<void> => (await db).delete('texts', key),
};
