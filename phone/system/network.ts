/*
 * Stands in for the phone's networking with Node's http and the ws package: requests, sockets and
 * the reported network state. All of them go by phone.isOnline, which setOnline changes before it
 * tells the listeners. Sent requests and open sockets register with atEnd, so the app's end cuts
 * them off and silences their handlers, and they withdraw that ending once they close by
 * themselves.
 */
import { readFileSync } from 'node:fs';
import { request, type IncomingHttpHeaders } from 'node:http';
import { fileURLToPath } from 'node:url';
import { WebSocket } from 'ws';
import { atEnd } from './life';
import { phone } from './phone';

interface Part {
  headers: Record<string, string>;
  string?: string;
  uri?: string;
}

/** As the native networking sends a form of React Native's: files are read where they lie. */
function bodyOf(form: { getParts(): Part[] }) {
  const mark = `phone${Math.random().toString(36).slice(2)}`;
  const chunks = form.getParts().flatMap(({ headers, string, uri }) => {
    // The name is looked up in lower case only. send catches this error and turns it into onerror.
    if (uri !== undefined && !headers['content-type'])
      throw new Error('Binary FormData part needs a content-type header.');
    const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}\r\n`);
    // Compared with undefined because an empty string is a valid text part.
    const content = string === undefined ? readFileSync(fileURLToPath(uri!)) : Buffer.from(string);
    // Each header line brings its own line break, so the extra one makes the blank line that ends
    // the headers. The pieces stay buffers, as a photo wouldn't survive being joined as text.
    return [Buffer.from(`--${mark}\r\n${lines.join('')}\r\n`), content, Buffer.from('\r\n')];
  });
  return {
    type: `multipart/form-data; boundary=${mark}`,
    bytes: Buffer.concat([...chunks, Buffer.from(`--${mark}--\r\n`)]),
  };
}

export class PhoneRequest {
  readyState = 0;
  status = 0;
  responseText = '';
  timeout = 0;
  upload: { onprogress?: (event: { loaded: number; total: number }) => void } = {};
  onload?: (event: object) => void;
  onerror?: (event: object) => void;
  ontimeout?: (event: object) => void;
  private method = '';
  private address = '';
  private readonly headers: Record<string, string> = {};
  private replied: IncomingHttpHeaders = {};
  private sent?: ReturnType<typeof request>;

  open(method: string, address: string) {
    this.method = method;
    this.address = address;
  }
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value;
  }
  getResponseHeader(name: string) {
    // Node gives header names in lower case. Until the reply has ended, the answer is null.
    return this.replied[name.toLowerCase()] ?? null;
  }
  abort() {
    this.sent?.destroy();
  }
  /**
   * Looks up onerror when it runs, so a handler cleared in the meantime isn't called.
   */
  private fail = () => this.onerror?.({});

  send(given?: string | { getParts(): Part[] }) {
    // The failure comes later, never from within send. life.ts replaces setTimeout, so the app's
    // end cancels it.
    if (!phone.isOnline) return void setTimeout(this.fail, 20);
    let body = Buffer.from(typeof given === 'string' ? given : '');
    if (typeof given === 'object') {
      try {
        const form = bodyOf(given);
        body = form.bytes;
        this.headers['content-type'] = form.type;
      } catch {
        return void setTimeout(this.fail, 0);
      }
    }
    this.sent = request(this.address, { method: this.method, headers: this.headers, agent: false }, (reply) => {
      // Keeps a Chinese character whole when its bytes arrive in two chunks.
      reply.setEncoding('utf8');
      reply.on('data', (part: string) => (this.responseText += part));
      reply.on('end', () => {
        this.status = reply.statusCode!;
        this.replied = reply.headers;
        this.readyState = 4;
        // Comes last, when status, headers and text are in place. A status like 500 also ends
        // here, not in onerror.
        this.onload?.({});
      });
    });
    this.sent.on('error', this.fail);
    this.sent.on(
      'close',
      atEnd(() => {
        // Cleared before destroy, which may itself raise an error event.
        this.onload = this.onerror = this.ontimeout = undefined;
        this.sent?.destroy();
      }),
    );
    if (this.timeout)
      this.sent.setTimeout(this.timeout, () => {
        // Without this the destroyed request would report an error besides its timeout.
        this.onerror = undefined;
        this.sent?.destroy();
        this.ontimeout?.({});
      });
    this.sent.end(body);
    // Told once, with the whole body: 5 bytes give 5 of 5, before any reply.
    this.upload.onprogress?.({ loaded: body.length, total: body.length });
    return undefined;
  }
}

export class PhoneSocket extends WebSocket {
  constructor(address: string) {
    super(address);
    // A phone's socket tells its failure to nobody but its listeners.
    this.on('error', () => undefined);
    const forget = atEnd(() => {
      this.removeAllListeners();
      // removeAllListeners also took the silent one from above. Ending a socket that is still
      // connecting emits an error, and Node throws an error event that nobody listens to.
      this.on('error', () => undefined);
      this.terminate();
    });
    this.on('close', forget);
  }
  override send(text: string) {
    // Offline, the text is dropped without an error and the socket stays open.
    if (phone.isOnline || this.url.includes('/desk/')) super.send(text);
  }
}

const listeners = new Set<(state: object) => void>();
/**
 * A function, so that each call reads the flags afresh.
 */
const state = () => ({
  type: phone.isOnline ? 'WIFI' : 'NONE',
  isConnected: phone.isOnline,
  isInternetReachable: phone.isOnline && !phone.isTestBarred,
});

export function setOnline(isOnline: boolean) {
  phone.isOnline = isOnline;
  listeners.forEach((listener) => listener(state()));
}

export const network = {
  NetworkStateType: { UNKNOWN: 'UNKNOWN', WIFI: 'WIFI', NONE: 'NONE', CELLULAR: 'CELLULAR' },
  getNetworkStateAsync: () => Promise.resolve(state()),
  addNetworkStateListener(listener: (state: object) => void) {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
};
