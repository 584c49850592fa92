import { gcm } from '@noble/ciphers/aes.js';
import { bytesToUtf8, utf8ToBytes } from '@noble/ciphers/utils.js';
import { useSyncExternalStore } from 'react';
import { storageForgettingKey } from '@/config/storageKeys';
import { disk } from './storageDisk';

/**
 * The app's small device-local state: synchronous, encrypted on the disk, and observable.
 * `openStorage` must have ended before the first read. Nobody is told of a disk that refuses: what it hasn't taken holds
 * in memory, and goes to it with the next change that it takes.
 */
type Value = string | number | boolean;

const values = new Map<string, Value>();
const readers = new Map<string, Set<() => void>>();
/** Keys whose latest change the disk hasn't taken, as on a full phone. */
const unwritten = new Set<string>();
let secret: Uint8Array;

const nonceLength = 12;

function seal(value: Value): string {
  const nonce = disk.random(nonceLength);
  const sealed = gcm(secret, nonce).encrypt(utf8ToBytes(JSON.stringify(value)));
  return disk.toText(nonce) + disk.toText(sealed);
}

function unseal(text: string): Value | undefined {
  try {
    const nonce = disk.fromText(text.slice(0, nonceLength * 2));
    const sealed = disk.fromText(text.slice(nonceLength * 2));
    return JSON.parse(bytesToUtf8(gcm(secret, nonce).decrypt(sealed))) as Value;
  } catch {
    // Written under a lost key or damaged: as good as absent.
    return undefined;
  }
}

function write(key: string): boolean {
  const value = values.get(key);
  try {
    if (value === undefined) disk.remove(key);
    else disk.write(key, seal(value));
    unwritten.delete(key);
  } catch {
    unwritten.add(key);
  }
  return !unwritten.has(key);
}

function keep(key: string) {
  if (write(key)) unwritten.forEach(write);
}

/** `anew` takes a new key, for a phone that can no longer read the one it has. */
export async function openStorage(anew = false): Promise<void> {
  secret = await disk.secret(anew);
  values.clear();
  const texts = disk.all();
  for (const [key, text] of texts) {
    const value = unseal(text);
    if (value !== undefined) values.set(key, value);
  }
  if (values.size > 0 || texts.length === 0) return;
  // With the key the login is lost: what its user has left goes as after a logout.
  for (const [key] of texts) keep(key);
  storage.set(storageForgettingKey, true);
}

function tell(key: string) {
  readers.get(key)?.forEach((reader) => reader());
}

export const storage = {
  getString(key: string): string | undefined {
    const value = values.get(key);
    return typeof value === 'string' ? value : undefined;
  },
  getNumber(key: string): number | undefined {
    const value = values.get(key);
    return typeof value === 'number' ? value : undefined;
  },
  getBoolean(key: string): boolean | undefined {
    const value = values.get(key);
    return typeof value === 'boolean' ? value : undefined;
  },
  set(key: string, value: Value): void {
    if (values.get(key) === value) return;
    values.set(key, value);
    keep(key);
    tell(key);
  },
  delete(key: string): void {
    if (!values.delete(key)) return;
    keep(key);
    tell(key);
  },
  contains: (key: string) => values.has(key),
  keys: () => [...values.keys()],
  /** Answers whether all is on the disk now. */
  flush(): boolean {
    unwritten.forEach(write);
    return unwritten.size === 0;
  },
  /** `reader` runs after every change of the key; the result ends that. */
  subscribe(key: string, reader: () => void): () => void {
    const all = readers.get(key) ?? new Set();
    readers.set(key, all.add(reader));
    return () => void all.delete(reader);
  },
  /** Takes over what other windows of the app do to the keys that begin so, and runs `reader` after each change. */
  follow(beginnings: string[], reader: () => void): void {
    disk.onOtherWindow((key, text) => {
      if (!beginnings.some((beginning) => key.startsWith(beginning))) return;
      unwritten.delete(key);
      const value = text === null ? undefined : unseal(text);
      if (value === undefined) values.delete(key);
      else values.set(key, value);
      tell(key);
      reader();
    });
  },
};

/** A JSON record of the store; a text that is no JSON counts as absent and is dropped. */
export function readRecord<T>(key: string): T | undefined {
  const text = storage.getString(key);
  if (!text) return undefined;
  try {
    return JSON.parse(text) as T;
  } catch {
    storage.delete(key);
    return undefined;
  }
}

type Binding<T> = [value: T | undefined, change: (value: T | undefined) => void];

function useStored<T extends Value>(key: string, read: (key: string) => T | undefined): Binding<T> {
  const value = useSyncExternalStore(
    (reader) => storage.subscribe(key, reader),
    () => read(key),
  );
  return [value, (next) => (next === undefined ? storage.delete(key) : storage.set(key, next))];
}

export const useStoredText = (key: string) => useStored(key, storage.getString);
export const useStoredNumber = (key: string) => useStored(key, storage.getNumber);
export const useStoredFlag = (key: string) => useStored(key, storage.getBoolean);
