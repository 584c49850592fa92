import { requestLog } from './requestLog';

export interface HttpRequest {
  address: string;
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  /** A text, or a form made by `multipart`. */
  body?: string | FormData;
  /** Milliseconds; none when absent. */
  timeout?: number;
  withCredentials?: boolean;
  onProgress?: (sent: number, total: number) => void;
  /** Ends it without a reply. */
  signal?: AbortSignal;
}

export interface HttpReply {
  status: number;
  text: string;
  header(name: string): string | null;
}

/** No reply came. `message` is "Network Error" unless the time ran out. */
export class TransportFailure extends Error {
  constructor(readonly timedOut: boolean) {
    super(timedOut ? 'timeout exceeded' : 'Network Error');
  }
}

/** The one way out to a server. Every status is a reply; only a missing reply rejects. */
export function request(given: HttpRequest): Promise<HttpReply> {
  const { address, method = 'POST', headers = {}, body, timeout = 0, withCredentials = false } = given;
  const { onProgress, signal } = given;
  if (signal?.aborted) return Promise.reject(new TransportFailure(false));
  const entry = requestLog.start(method, address, headers, typeof body === 'string' ? body : '');
  return new Promise((resolve, reject) => {
    const xhr = new XMLHttpRequest();
    const fail = (timedOut: boolean) => () => {
      const failure = new TransportFailure(timedOut);
      entry.end(0, failure.message);
      reject(failure);
    };
    xhr.open(method, address);
    xhr.timeout = timeout;
    xhr.withCredentials = withCredentials;
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
    if (onProgress) xhr.upload.onprogress = ({ loaded, total }) => onProgress(loaded, total);
    xhr.onload = () => {
      entry.end(xhr.status, xhr.responseText);
      resolve({ status: xhr.status, text: xhr.responseText, header: (name) => xhr.getResponseHeader(name) });
    };
    xhr.onerror = fail(false);
    xhr.onabort = fail(false);
    xhr.ontimeout = fail(true);
    signal?.addEventListener('abort', () => xhr.abort());
    xhr.send(body);
  });
}
