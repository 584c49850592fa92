import { redact } from '@/domain/text/redact';
import { fact } from '@/platform/fact';
import { polledAddress } from './polledAddress';

export interface LoggedRequest {
  id: number;
  method: string;
  address: string;
  startTime: number;
  /** Absent while under way; 0 when no reply came. */
  status?: number;
  duration?: number;
  /** Headers, body and reply without secrets, which are looked for only now: that can take longer than the request. */
  texts: () => string[];
}

const mostRequests = 1000;
const longestText = 20000;

const requests = fact<readonly LoggedRequest[]>([]);
let lastId = 0;

/** Cut only after the secrets are gone: half a secret isn't recognised as one. */
function readable(text: string) {
  const clean = redact(text);
  return clean.length > longestText ? `${clean.slice(0, longestText)}…` : clean;
}

function textsOf(...all: string[]) {
  const kept = all.map((text) => text.slice(0, 2 * longestText));
  return () => kept.map(readable);
}

/** Every request since the app's entry; kept in memory for the developer screens. */
export const requestLog = {
  all: requests.get,
  clear: () => requests.set([]),
  subscribe: requests.subscribe,
  start(method: string, address: string, headers: Record<string, string>, body: string) {
    if (address === polledAddress()) return { end: () => undefined };
    const started: LoggedRequest = {
      id: ++lastId,
      method,
      address: redact(address),
      startTime: Date.now(),
      texts: textsOf(JSON.stringify(headers), body),
    };
    requests.set([...requests.get().slice(1 - mostRequests), started]);
    return {
      end(status: number, reply: string) {
        const texts = textsOf(JSON.stringify(headers), body, reply);
        const ended = { ...started, status, duration: Date.now() - started.startTime, texts };
        requests.set(requests.get().map((request) => (request.id === started.id ? ended : request)));
      },
    };
  },
};
