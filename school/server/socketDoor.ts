import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { ownEntry } from '@/domain/ownEntry';
import { socketMethods } from '../endpoints';
import type { School } from '../school';
import { callerOf } from './endpoint';
import { Refusal } from './refusal';

const socketRoot = '/websocket/wsMessage/';

/**
 * Opens a user's websocket: its address ends with the token, and its frames are form-encoded. Gives false when the
 * address is none of the school's.
 */
export function openSocket(school: School, request: IncomingMessage, stream: Duplex, head: Buffer): boolean {
  const { pathname } = new URL(request.url ?? '/', 'http://school');
  if (school.desk.accept(request, stream, head, pathname)) return true;
  if (!pathname.startsWith(socketRoot)) return false;
  const session = school.sessions.find(decodeURIComponent(pathname.slice(socketRoot.length)));
  if (!session) {
    stream.end('HTTP/1.1 401 Unauthorized\r\n\r\n');
    return true;
  }
  school.sockets.accept(request, stream, head, session, (frame) => {
    school.control.log({ path: socketRoot, body: frame, headers: request.headers });
    const method = new URLSearchParams(frame).get('method') ?? '';

    try {
      ownEntry(socketMethods, method)?.(frame, callerOf(school, session));
    } catch (failure) {
      // A frame has no reply that could tell of it.
      if (!(failure instanceof Refusal)) console.error(method, failure);
    }
  });
  return true;
}
