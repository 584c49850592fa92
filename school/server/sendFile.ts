import type { IncomingMessage, ServerResponse } from 'node:http';
import type { StoredFile } from '../stores/storedFiles';

/** First and last byte asked for. Several ranges at once, or nonsense, count as none: the whole file is sent. */
function rangeOf(header: string | undefined, length: number): [first: number, last: number] | undefined {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (from) return [Number(from), Math.min(to ? Number(to) : Infinity, length - 1)];
  return to ? [Math.max(0, length - Number(to)), length - 1] : undefined;
}

/** Players and PDF viewers ask for a file piece by piece. */
export function sendFile(request: IncomingMessage, response: ServerResponse, file: StoredFile, isLasting: boolean) {
  const bytes = typeof file.bytes === 'string' ? Buffer.from(file.bytes) : file.bytes;
  const range = rangeOf(request.headers.range, bytes.length);
  if (range && range[0] > range[1])
    return response.writeHead(416, { 'Content-Range': `bytes */${bytes.length}` }).end();
  const sent = range ? bytes.subarray(range[0], range[1] + 1) : bytes;
  response.writeHead(range ? 206 : 200, {
    'Content-Type': file.type,
    'Content-Length': sent.length,
    // Not offered for what may change from one piece to the next.
    ...(isLasting && { 'Accept-Ranges': 'bytes' }),
    ...(range && { 'Content-Range': `bytes ${range.join('-')}/${bytes.length}` }),
    'Cache-Control': isLasting ? 'private, max-age=3600' : 'no-store',
    // Whoever uploads a web page must not get into the app by it.
    'Content-Security-Policy': 'sandbox',
    'X-Content-Type-Options': 'nosniff',
  });
  return response.end(sent);
}
