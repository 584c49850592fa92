/*
 * Runs one opened school behind an HTTP server. A request passes a fixed row of doors, and the
 * first that answers ends it: control, preflight, REST, pages, desk page, pictures, bundle files,
 * then 404. Websocket upgrades go to the school first and to the bundle second. The same opened
 * school serves them all, so what one door changes the others see.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { sendDeskPage } from '../pens/deskPage';
import { hostName, loopback } from './address';
import type { Bundle } from './bundle/bundle';
import { BundleFiles } from './bundle/bundleFiles';
import { isPage, pageOf } from './bundle/page';
import { answerControl } from './control/controlDoor';
import { openSchool } from './openSchool';
import { sendPicture } from './pictures';
import { answerRest, crossOrigin, originOf, restRoot } from './rest';
import { openSocket } from './socketDoor';

interface SchoolOptions {
  /** A free one is taken when absent. */
  port?: number;
  /** Where it listens: on this machine only when absent. */
  host?: string;
  bundle?: Bundle;
  /** See `School`. */
  isAnother?: boolean;
}

export interface RunningSchool {
  address: string;
  port: number;
  close(): Promise<void>;
}

/**
 * Resolves once the server listens, and rejects when it can't, for instance because the port is in
 * use.
 */
export async function startSchool({
  port = 0,
  host = loopback,
  bundle = new BundleFiles('dist'),
  isAnother,
}: SchoolOptions = {}): Promise<RunningSchool> {
  const open = openSchool(isAnother);
  const { school, desk } = open;

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const url = new URL(request.url ?? '/', originOf(request));
    const { pathname } = url;
    if (pathname.startsWith('/control/')) return answerControl(open, request, response, pathname);
    // Set ahead of the doors below, so that their writeHead calls, and the 400 for a failure,
    // carry these headers too.
    for (const [name, value] of Object.entries(crossOrigin(request))) response.setHeader(name, value);
    if (request.method === 'OPTIONS') return response.writeHead(204).end();
    // Leading slashes are folded into one: /oew/api//a/b is looked up as /a/b.
    if (pathname.startsWith(`${restRoot}/`))
      return answerRest(school, request, response, pathname.slice(restRoot.length).replace(/^\/+/, '/'));
    // With the slash at its end, relative addresses in the page resolve below its own path.
    if (isPage(`${pathname}/`)) return response.writeHead(302, { Location: `${pathname}/` }).end();
    if (isPage(pathname)) {
      const page = pageOf(await bundle.page(), pathname, request.headers.host ?? '', school.control.build);
      const headers = {
        'Content-Type': 'text/html; charset=utf-8',
        'Cache-Control': 'no-cache',
        // No other page lays itself over the app and has its user press what they can't see.
        'Content-Security-Policy': "frame-ancestors 'self'",
      };
      return response.writeHead(200, headers).end(page);
    }
    if (await sendDeskPage(response, pathname)) return undefined;
    // Each of these gives a truthy value once it has replied, and the || keeps the second from
    // writing to a response already used.
    if ((await sendPicture(school, request, response, url)) || (await bundle.send(request, response, pathname)))
      return undefined;
    return response.writeHead(404).end();
  }

  const server = createServer((request, response) => {
    // Nobody awaits this promise, so without the catch a failure would be an unhandled rejection.
    // Once headers are out the status can't change, and the response is just ended.
    answer(request, response).catch((failure: unknown) => {
      console.error(request.url, failure);
      if (!response.headersSent) response.writeHead(400);
      response.end();
    });
  });
  server.on('upgrade', (request: IncomingMessage, stream, head) => {
    // A stream that breaks is closed right after.
    stream.on('error', () => undefined);
    try {
      if (openSocket(open, request, stream, head)) return;
      if (bundle.upgrade) return bundle.upgrade(request, stream, head);
    } catch (failure) {
      console.error(failure);
    }
    // Reached when nobody took the stream or taking it threw; otherwise the connection would stay
    // open.
    stream.destroy();
  });
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, host, resolve));

  // With port 0 the system picks the port, so the real one is read back after listening.
  const taken = (server.address() as AddressInfo).port;
  return {
    address: `http://${hostName(host)}:${taken}`,
    port: taken,
    close() {
      school.sockets.closeAll();
      desk.closeAll();
      // This leaves upgraded connections alone, so the sockets are closed before it; close would
      // otherwise wait for them.
      server.closeAllConnections();
      return new Promise((resolve) => server.close(() => resolve()));
    },
  };
}
