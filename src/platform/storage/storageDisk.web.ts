import { bytesToHex, hexToBytes } from '@noble/ciphers/utils.js';
import { openDB } from 'idb';
import { build } from '@/config/build';

const prefix = `kv${build.dataSpace}/`;

type Kept = { plain: Uint8Array } | { wrapper: CryptoKey; iv: Uint8Array<ArrayBuffer>; wrapped: ArrayBuffer };

async function freshSecret(): Promise<Kept> {
  const plain = crypto.getRandomValues(new Uint8Array(32));
  if (!crypto.subtle) return { plain };
  const wrapper = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  return { wrapper, iv, wrapped: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, wrapper, plain) };
}

/**
 * The key that seals the texts. Where the browser has its own cryptography (not on plain http from another machine),
 * the key lies wrapped by one that no script can read out.
 */
async function openSecret(): Promise<Uint8Array> {
  const db = await openDB(`secrets${build.dataSpace}`, 1, {
    upgrade: (fresh) => void fresh.createObjectStore('keys'),
  });
  try {
    let kept = (await db.get('keys', 'storage')) as Kept | undefined;
    if (!kept) {
      const fresh = await freshSecret();
      const { store, done } = db.transaction('keys', 'readwrite');
      // Another window that starts in the same moment may have been first.
      kept = ((await store.get('storage')) ?? fresh) as Kept;
      await Promise.all([store.put(kept, 'storage'), done]);
    }
    if ('plain' in kept) return kept.plain;
    return new Uint8Array(await crypto.subtle.decrypt({ name: 'AES-GCM', iv: kept.iv }, kept.wrapper, kept.wrapped));
  } finally {
    db.close();
  }
}

// Opening takes a moment, in which the rest of the scripts is read.
const secret = openSecret();

export const disk = {
  secret: (_anew: boolean) => secret,
  all: () =>
    Object.keys(localStorage)
      .filter((key) => key.startsWith(prefix))
      .map((key) => [key.slice(prefix.length), localStorage.getItem(key) ?? ''] as const),
  write: (key: string, text: string) => localStorage.setItem(prefix + key, text),
  remove: (key: string) => localStorage.removeItem(prefix + key),
  onOtherWindow: (reader: (key: string, text: string | null) => void) =>
    window.addEventListener('storage', ({ key, newValue }) => {
      if (key?.startsWith(prefix)) reader(key.slice(prefix.length), newValue);
    }),
  random: (length: number) => crypto.getRandomValues(new Uint8Array(length)),
  toText: bytesToHex,
  fromText: hexToBytes,
};
