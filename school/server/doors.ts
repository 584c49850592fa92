import type { IncomingMessage } from 'node:http';

/** Who stands before the doors that only the stand-in school has. */
const thisMachine = /^(localhost|\[?::1\]?|(::ffff:)?127\.[\d.]+)$/;

/** From this machine, and under its own name: under another one come strangers, by way of a proxy or a forged address. */
export const isFromHere = ({ socket, headers }: IncomingMessage) =>
  thisMachine.test(socket.remoteAddress ?? '') && thisMachine.test((headers.host ?? '').replace(/:\d+$/, ''));

/** Browsers name the site whose page asks. */
export const isFromOtherPage = ({ headers: { origin, host } }: IncomingMessage) =>
  origin !== undefined && origin.replace(/^https?:\/\//, '') !== host;
