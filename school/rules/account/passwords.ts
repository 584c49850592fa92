import { createDecipheriv, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { settings } from '@/config/build';

const cost = { N: 1024 };

export function hashPassword(text: string): string {
  const salt = randomBytes(12);
  return `${salt.toString('base64')}$${scryptSync(text, salt, 32, cost).toString('base64')}`;
}

export function isPassword(text: string, hash: string | undefined): boolean {
  const [salt, expected] = (hash ?? '').split('$');
  if (!salt || !expected) return false;
  return timingSafeEqual(scryptSync(text, Buffer.from(salt, 'base64'), 32, cost), Buffer.from(expected, 'base64'));
}

/** The password of a login as its user typed it; undefined when it is no cipher text of the app. */
export function decodePassword(cipherText: string): string | undefined {
  const decipher = createDecipheriv('aes-128-ecb', settings.passwordKey, null);
  try {
    return decipher.update(cipherText, 'base64', 'utf8') + decipher.final('utf8');
  } catch {
    return undefined;
  }
}
