import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import type { School } from './school';
import { socketMethods } from './endpoints';
import { Refusal } from './refusal';

const socketRoot = '/websocket/wsMessage/';

/** Opens a user's websocket: its address ends with the token, and its frames are form-encoded. */
export function openSocket(school: School, request: IncomingMessage, stream: Duplex, head: Buffer) {
  const { pathname } = new URL(request.url ?? '/', 'http://school');
  const token = pathname.startsWith(socketRoot) ? decodeURIComponent(pathname.slice(socketRoot.length)) : '';
  const session = school.sessions.find(token);
  if (!session) return void stream.end('HTTP/1.1 401 Unauthorized\r\n\r\n');
  school.sockets.accept(request, stream, head, session, (frame) => {
    school.control.log({ path: socketRoot, body: frame, headers: request.headers });
    const method = new URLSearchParams(frame).get('method') ?? '';
    const account = school.db.accounts.find(session.userId);
    if (!account || !Object.hasOwn(socketMethods, method)) return;
    try {
      socketMethods[method]?.(frame, { school, db: school.db, session, account });
    } catch (failure) {
      // A frame has no reply that could tell of it.
      if (!(failure instanceof Refusal)) console.error(method, failure);
    }
  });
}
