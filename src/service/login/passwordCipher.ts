import { ecb } from '@noble/ciphers/aes.js';
import { bytesToUtf8, utf8ToBytes } from '@noble/ciphers/utils.js';
import { settings } from '@/config/build';

// Every script engine that the app runs on has these two; only browsers' types name them.
declare function btoa(bytes: string): string;
declare function atob(text: string): string;

const toBase64 = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes));
const fromBase64 = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

/** The login password as the server expects it: AES-128 in ECB mode with PKCS7 padding, as Base64. */
export const PasswordCipher = {
  encode: (text: string, key = settings.passwordKey) => toBase64(ecb(utf8ToBytes(key)).encrypt(utf8ToBytes(text))),
  decode: (text: string, key = settings.passwordKey) => bytesToUtf8(ecb(utf8ToBytes(key)).decrypt(fromBase64(text))),
};
