import { networkInterfaces } from 'node:os';

export const loopback = '127.0.0.1';

export const isLoopback = (host: string) => /^(localhost|\[?::1\]?|(::ffff:)?127\.[\d.]+)$/.test(host);

/** The name by which others reach a school that listens at `host`. */
export function hostName(host: string): string {
  if (host === loopback) return 'localhost';
  if (host !== '0.0.0.0' && host !== '::') return host.includes(':') ? `[${host}]` : host;
  const cards = Object.values(networkInterfaces()).flat();
  return cards.find((card) => card?.family === 'IPv4' && !card.internal)?.address ?? 'localhost';
}
