import type { Database } from '../records/database';
import type { Account } from '../records/people';
import type { School } from '../school';
import type { Session } from '../stores/session';

export interface UploadedFile {
  /** Name of the form's part. */
  part: string;
  name: string;
  type: string;
  bytes: Buffer;
}

export type FormPart = UploadedFile | [name: string, value: string];

export interface Call {
  school: School;
  db: Database;
  /** Address under which the caller reached the school; those of pictures and files begin with it. */
  origin: string;
  /** Network address of the caller. */
  caller: string;
  /** The query part of the address. */
  query: URLSearchParams;
  files: UploadedFile[];
  /** Of a multipart form, in their order: a name may come more than once. */
  parts?: FormPart[];
  session?: Session;
  /** Sends a token along with the reply: the caller goes on with it. */
  giveToken(token: string): void;
}

/** A signed-in account at one of its devices. */
export interface Caller {
  school: School;
  db: Database;
  session: Session;
  account: Account;
}

export interface SignedInCall extends Call, Caller {
  session: Session;
}
