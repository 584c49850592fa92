import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

const secret = randomBytes(32);
const sealOf = (name: string) => createHmac('sha256', secret).update(name).digest('hex').slice(0, 32);

/** A file name that only the school can make: pictures and documents are fetched without a token. */
export const sealed = (name: string) => `${name}-${sealOf(name)}`;

/** The name that was sealed, unless the seal is missing or forged. */
export function unsealed(fileName: string): string | undefined {
  const [, name = '', seal] = /^(.+)-([\da-f]{32})$/.exec(fileName) ?? [];
  return seal && timingSafeEqual(Buffer.from(seal), Buffer.from(sealOf(name))) ? name : undefined;
}
