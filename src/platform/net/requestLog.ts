import { settings } from '@/config/build';
import { redact } from '@/domain/text/redact';
import { fact } from '@/platform/fact';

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

const requests = fact<readonly LoggedRequest[]>([]);
let lastId = 0;

/** Cut only after the secrets are gone: half a secret isn't recognised as one. */
function readable(text: string) {
  const clean = redact(text.slice(0, 2 * longestText));
  return clean.length > longestText ? `${clean.slice(0, longestText)}…` : clean;
}

/** Every request since the app's entry, without secrets; kept in memory for the developer screens. */
export const requestLog = {
  all: requests.get,
  clear: () => requests.set([]),
  subscribe: requests.subscribe,
  start(method: string, address: string, headers: Record<string, string>, body: string) {
    if (settings.reachabilityHost && address.includes(settings.reachabilityHost)) return { end: () => undefined };
    const started: LoggedRequest = {
      id: ++lastId,
      method,
      address: redact(address),
      headers: readable(JSON.stringify(headers)),
      body: readable(body),
      startTime: Date.now(),
    };
    requests.set([...requests.get().slice(1 - mostRequests), started]);
    return {
      end(status: number, reply: string) {
        const ended = { ...started, status, reply: readable(reply), duration: Date.now() - started.startTime };
        requests.set(requests.get().map((request) => (request.id === started.id ? ended : request)));
      },
    };
  },
};
