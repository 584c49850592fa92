import { randomBytes } from 'node:crypto';
import type { Realm } from '../plain/realm';

export interface Session {
  realm: Realm;
  userId: string;
  /** The school in use. */
  organId?: string;
  /** The child in use. */
  studentId?: string;
  /** Children found by a mobile number whose code this session has proven. */
  foundStudentIds: Set<string>;
  /** What was made last of that which the school has only once, and the request that made it. */
  made?: { asked: string; id: string };
}

interface Token {
  text: string;
  session: Session;
  issued: number;
  predecessor?: Token;
  successor?: Token;
  /** Set once the successor was used. */
  refusedFrom?: number;
}

export interface TokenTimes {
  /** Age in milliseconds from which replies carry a successor. */
  renewAfter: number;
  /** Milliseconds for which a token is still taken after its successor was first used: other tabs may hold it. */
  refuseAfter: number;
}

export class Sessions {
  private readonly tokens = new Map<string, Token>();

  constructor(private readonly times: TokenTimes) {}

  /** Gives the token of a new session. */
  begin(realm: Realm, userId: string): string {
    return this.issue({ realm, userId, foundStudentIds: new Set() }).text;
  }

  find(text: string | undefined): Session | undefined {
    const token = this.tokens.get(text ?? '');
    if (!token) return undefined;
    if (token.refusedFrom !== undefined && Date.now() >= token.refusedFrom) {
      this.tokens.delete(token.text);
      return undefined;
    }
    if (token.predecessor) token.predecessor.refusedFrom ??= Date.now() + this.times.refuseAfter;
    return token.session;
  }

  /** The token to go on with, once `text` has grown old: the same for all calls that still come with `text`. */
  successorOf(text: string | undefined): string | undefined {
    const token = this.tokens.get(text ?? '');
    if (!token || Date.now() - token.issued < this.times.renewAfter) return undefined;
    token.successor ??= this.issue(token.session, token);
    return token.successor.text;
  }

  endAllOf(userId: string) {
    for (const token of this.tokens.values()) if (token.session.userId === userId) this.tokens.delete(token.text);
  }

  private issue(session: Session, predecessor?: Token): Token {
    const token = { text: randomBytes(24).toString('base64url'), session, issued: Date.now(), predecessor };
    this.tokens.set(token.text, token);
    return token;
  }
}
