import type { IncomingMessage } from 'node:http';
import { isLoopback } from './address';

/** From this machine, and under its own name: under another one come strangers, by way of a proxy or a forged address. */
export const isFromHere = ({ socket, headers }: IncomingMessage) =>
  isLoopback(socket.remoteAddress ?? '') && isLoopback((headers.host ?? '').replace(/:\d+$/, ''));
