/** The body of every reply of the REST interface. */
export interface ReplyEnvelope<T = unknown> {
  /** 0 is success. */
  status: number;
  data: T;
  total?: number;
  errCode?: number | string;
  errMsg?: string;
}

/** The server has answered, with a no; any other failure leaves open whether it has done what was asked. */
export const isRefusal = (failure: unknown): boolean => !!(failure as Partial<ReplyEnvelope> | null)?.errMsg;

export const codeOf = (failure: unknown): string => String((failure as Partial<ReplyEnvelope> | null)?.errCode || '');
