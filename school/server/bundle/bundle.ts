import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';

/** The web app that the school serves beside its own data. */
export interface Bundle {
  page(): Promise<string>;
  /** Gives false when there is no such file. */
  send(request: IncomingMessage, response: ServerResponse, path: string): Promise<boolean>;
  /** Takes over websockets that aren't the school's. */
  upgrade?(request: IncomingMessage, stream: Duplex, head: Buffer): void;
}
