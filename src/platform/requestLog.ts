/*
 * Keeps a log of requests in memory. A caller starts an entry and later calls `end` on what it got
 * back, which fills in status, reply and duration; both steps swap the whole list and then tell
 * the subscribed readers.
 */
import { settings } from '@/config/build';
import { redact } from '@/domain/redact';

export interface LoggedRequest {
  id: number;
  method: string;
  address: string;
  headers: string;
  body: string;
  startTime: number;
  /** Absent while under way; 0 when no reply came. */
  status?: number;
  reply?: string;
  duration?: number;
}

const mostRequests = 1000;
const longestText = 20000;

let requests: readonly LoggedRequest[] = [];
let lastId = 0;
const readers = new Set<() => void>();

const readable = (text: string) => redact(text.length > longestText ? `${text.slice(0, longestText)}…` : text);

function change(next: readonly LoggedRequest[]) {
  // The list is replaced, not altered, so an array that a reader got earlier stays as it was.
  requests = next;
  readers.forEach((reader) => reader());
}

/** Every request since the app's entry, without secrets; kept in memory for the developer screens. */
export const requestLog = {
  all: () => requests,
  clear: () => change([]),
  subscribe(reader: () => void) {
    readers.add(reader);
    return () => void readers.delete(reader);
  },
  start(method: string, address: string, headers: Record<string, string>, body: string) {
    // Requests to this host stay out of the log; the caller still gets an `end` to call.
    if (settings.reachabilityHost && address.includes(settings.reachabilityHost)) return { end: () => undefined };
    const started: LoggedRequest = {
      id: ++lastId,
      method,
      address: redact(address),
      headers: readable(JSON.stringify(headers)),
      body: readable(body),
      startTime: Date.now(),
    };
    // slice(-999) keeps the newest 999, so with the new one there are at most 1000.
    change([...requests.slice(1 - mostRequests), started]);
    return {
      end(status: number, reply: string) {
        const ended = { ...started, status, reply: readable(reply), duration: Date.now() - started.startTime };
        // An entry that was cleared or pushed out meanwhile matches no id and doesn't come back.
        change(requests.map((request) => (request.id === started.id ? ended : request)));
      },
    };
  },
};
