import { randomBytes } from 'node:crypto';
import type { Realm } from '../plain/realm';
import { Refusal } from '../plain/refusal';
import type { Session } from './session';

const lifetime = 10 * 60_000;
/** No message leaves this school, so every code is the same. */
const everyCode = '123456';

/** What a code proves: one sent for a login changes no password. */
type Purpose = `${Realm} ${'login' | 'password' | 'email'}` | 'relevance';

/** Verification codes, each good for one login, for the number or address that got it. */
export class Codes {
  private readonly sent = new Map<string, { code: string; expires: number; provenBy?: Session }>();
  private readonly sendTimes = new Map<string, number[]>();
  private readonly operatorTokens = new Map<string, string>();

  send(purpose: Purpose, target: string) {
    this.sent.set(`${purpose} ${target}`, { code: everyCode, expires: Date.now() + lifetime });
    this.sendTimes.set(target, [...this.recentSends(target), Date.now()]);
  }

  /**
   * Refuses a wrong, used or expired code. It counts again for the login that it was proven by, as the reply may have been
   * lost; whoever signs in by a code has none yet, and uses it up.
   */
  prove(purpose: Purpose, target: string, code: string | undefined, provenBy?: Session) {
    const key = `${purpose} ${target}`;
    const sent = this.sent.get(key);
    const isUsed = sent?.provenBy && sent.provenBy !== provenBy;
    if (!sent || isUsed || sent.expires < Date.now()) throw new Refusal('验证码已失效，请重新获取', 221030);
    if (sent.code !== code) throw new Refusal('验证码错误，请重新输入', 221031);
    if (provenBy) sent.provenBy = provenBy;
    else this.sent.delete(key);
  }

  recentSends(target: string) {
    return (this.sendTimes.get(target) ?? []).filter((time) => time > Date.now() - lifetime);
  }

  /** Plays the mobile operator, which vouches for the number of a phone by a token. */
  operatorToken(mobile: string): string {
    const token = randomBytes(48).toString('base64url');
    this.operatorTokens.set(token, mobile);
    return token;
  }

  operatorNumber(token: string): string {
    const mobile = this.operatorTokens.get(token);
    this.operatorTokens.delete(token);
    if (!mobile) throw new Refusal('一键登录失败，请使用验证码登录', 221032);
    return mobile;
  }
}
