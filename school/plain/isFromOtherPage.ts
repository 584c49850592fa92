import type { IncomingMessage } from 'node:http';

/** Browsers name the site whose page asks. */
export const isFromOtherPage = ({ headers: { origin, host } }: IncomingMessage) =>
  origin !== undefined && origin.replace(/^https?:\/\//, '') !== host;
