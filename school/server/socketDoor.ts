import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { ownEntry } from '@/domain/ownEntry';
import { decodeForm, type FormFields } from '@/domain/text/formCodec';
import { checkedBody, malformed } from '../calls/fields';
import { callerOf } from '../entities/endpoint';
import { socketMethods } from '../entities/endpoints';
import { Refusal } from '../plain/refusal';
import type { School } from '../school';
import type { Session } from '../stores/session';
import type { OpenSchool } from './openSchool';

const socketRoot = '/websocket/wsMessage/';

/** Checked as those of a request are: what a frame brings is passed on to the devices of a whole class. */
function fieldsOf(frame: string) {
  try {
    return checkedBody(decodeForm(frame)) as FormFields;
  } catch {
    throw malformed();
  }
}

/** A frame has no reply that could tell of a refusal. */
export function takeFrame(school: School, session: Session, frame: string) {
  const method = new URLSearchParams(frame).get('method') ?? '';
  try {
    ownEntry(socketMethods, method)?.(fieldsOf(frame), callerOf(school, session));
  } catch (failure) {
    if (!(failure instanceof Refusal)) console.error(method, failure);
  }
}

/**
 * Opens a user's websocket: its address ends with the token, and its frames are form-encoded. Gives false when the
 * address is none of the school's.
 */
export function openSocket({ school, desk }: OpenSchool, request: IncomingMessage, stream: Duplex, head: Buffer) {
  const { pathname } = new URL(request.url ?? '/', 'http://school');
  if (desk.accept(request, stream, head, pathname)) return true;
  if (!pathname.startsWith(socketRoot)) return false;
  const session = school.sessions.find(decodeURIComponent(pathname.slice(socketRoot.length)));
  if (!session) {
    stream.end('HTTP/1.1 401 Unauthorized\r\n\r\n');
    return true;
  }
  school.sockets.accept(request, stream, head, session, (frame) => {
    school.control.log({ path: socketRoot, body: frame, headers: request.headers });
    takeFrame(school, session, frame);
  });
  return true;
}
