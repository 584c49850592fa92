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
