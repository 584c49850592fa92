/** What a handler throws to answer with a failure; the app shows the message. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly errCode: number | string = 200400,
    readonly data?: unknown,
  ) {
    super(message);
  }
}

/** What a caller may not see or do. */
export const forbidden = (message = '您没有权限进行此操作') => new Refusal(message, 200403);
/** A token that is unknown or has run out: the app signs out. */
export const signedOut = () => new Refusal('登录已失效，请重新登录', 241001);
