/*
 * Passes page, files and websockets on to a bundler that runs as a child process on a local port.
 * `start` is the way to an instance, and it waits until the bundler gives a page that isn't empty.
 */
import { request as ask, type IncomingMessage, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import type { Bundle } from './bundle';
import { keepExpo } from './expo';

/** The app as the bundler makes it anew at every change, with the bundler behind the school's address. */
export class WatchedBundle implements Bundle {
  private constructor(private readonly port: number) {}

  static async start(port: number): Promise<WatchedBundle> {
    keepExpo('start', '--localhost', '--port', String(port));
    const bundle = new WatchedBundle(port);
    // A refused connection counts as not ready yet, and the asking goes on without a limit.
    while (!(await bundle.page().catch(() => undefined))) await wait(300);
    return bundle;
  }

  async page() {
    return (await fetch(`http://localhost:${this.port}/`)).text();
  }

  /**
   * Never gives false: for a file that is lacking, the bundler's own status and text are passed
   * on.
   */
  send({ method, headers, url }: IncomingMessage, response: ServerResponse): Promise<boolean> {
    return new Promise((resolve, reject) => {
      ask({ port: this.port, method, headers, path: url }, (reply) => {
        response.writeHead(reply.statusCode ?? 200, reply.headers);
        reply.pipe(response).once('finish', () => resolve(true));
      })
        .once('error', reject)
        .end();
    });
  }

  upgrade({ url, rawHeaders }: IncomingMessage, stream: Duplex, head: Buffer) {
    const socket = connect(this.port, 'localhost', () => {
      // Raw headers alternate name and value, so even places end in a colon and odd ones in a line
      // break.
      const headers = rawHeaders.map((text, index) => text + (index % 2 ? '\r\n' : ': ')).join('');
      socket.write(`GET ${url} HTTP/1.1\r\n${headers}\r\n`);
      // These bytes were read along with the request, so they must go before the rest of the
      // stream.
      socket.write(head);
      stream.pipe(socket).pipe(stream);
    });
    socket.on('error', () => stream.destroy());
    stream.on('error', () => socket.destroy());
  }
}
