/*
 * Serves a built web app from one folder. The extension of the requested file gives its type, and
 * a hash in its name decides how long it may be cached. Files with such a name and a compressible
 * type are packed if the client accepts it, and the result stays in memory. Other replies are read
 * from disk each time.
 */
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, normalize } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Bundle } from './bundle';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.mjs': 'text/javascript; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};
/**
 * Only `text` is tied to the start; the others match anywhere, so `image/svg+xml` is packed and
 * `image/png` isn't.
 */
const packable = /^text|json|svg|ttf|wasm/;
/** Names with a hash of the content stand for that content for ever. */
const hashed = /[.-][0-9a-f]{32}\./;
const year = 365 * 24 * 3600;

/**
 * Brotli's default quality of 11 would be much slower than 6.
 */
const packers = {
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }) as Promise<Buffer>,
  gzip: promisify(gzip) as (bytes: Buffer) => Promise<Buffer>,
};
type Packing = keyof typeof packers;

/** The files of the web build, packed once and kept. */
export class BundleFiles implements Bundle {
  /**
   * Holds promises, not bytes, so requests that come during the packing share it.
   */
  private readonly packed = new Map<string, Promise<Buffer>>();

  constructor(private readonly folder: string) {}

  page = () => readFile(`${this.folder}/index.html`, 'utf8');

  async send(request: IncomingMessage, response: ServerResponse, path: string): Promise<boolean> {
    // With the slash in front, `normalize` drops each `..` that would climb above the folder:
    // `../a` becomes `/a`.
    const file = this.folder + normalize(`/${path}`);
    const type = types[extname(file)] ?? 'application/octet-stream';
    const isLasting = hashed.test(file);
    const accepted = request.headers['accept-encoding'] ?? '';
    const packing = (['br', 'gzip'] as const).find(
      (name) => isLasting && packable.test(type) && accepted.includes(name),
    );
    let bytes: Buffer;
    // Reading comes before the head is written, so after a failure the response is untouched and
    // the caller can still answer.
    try {
      bytes = await (packing ? this.pack(file, packing) : readFile(file));
    } catch {
      return false;
    }
    response.writeHead(200, {
      'Content-Type': type,
      'Cache-Control': isLasting ? `public, max-age=${year}, immutable` : 'no-cache',
      ...(packing && { 'Content-Encoding': packing }),
      Vary: 'Accept-Encoding',
    });
    response.end(bytes);
    return true;
  }

  private pack(file: string, packing: Packing): Promise<Buffer> {
    const key = `${packing} ${file}`;
    let bytes = this.packed.get(key);
    if (!bytes) {
      bytes = readFile(file).then(packers[packing]);
      this.packed.set(key, bytes);
    }
    return bytes;
  }
}
