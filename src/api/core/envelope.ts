/** The body of every reply of the REST interface. */
export interface ReplyEnvelope<T = unknown> {
  /** 0 is success. */
  status: number;
  data: T;
  total?: number;
  errCode?: number | string;
  errMsg?: string;
}

export const codeOf = (failure: unknown): string => String((failure as Partial<ReplyEnvelope> | null)?.errCode || '');

/** Thrown in place of an answer that belongs to an earlier session; nobody is told of it. */
export class OutdatedAnswer extends Error {}
