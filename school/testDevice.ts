/*
 * Plays one device of the app against a running school. Calls go out as HTTP posts, and a token
 * that comes back with a reply is held for the calls after it, so a device has to make its calls
 * one after the other. Signing in is a short run of such calls, after which the same object asks
 * for whatever a test needs. Refusals can be looked at through `post`, or turned into exceptions
 * through `get`.
 */
import { createCipheriv } from 'node:crypto';
import { settings } from '@/config/build';
import type { Realm } from './plain/realm';
import type { RunningSchool } from './server/startSchool';

interface Reply<T> {
  status: number;
  data: T;
  total?: number;
  errCode?: number;
  errMsg?: string;
}

const paths = {
  teacher: { code: '/getTmSmsCode', sms: '/smsLogin', password: '/upwLogin', organ: '/osmdb/userRest/addUserUseOrgan' },
  parent: {
    code: '/getXqSmsCode',
    sms: '/xqsmsLogin',
    password: '/xqupwLogin',
    organ: '/xqdb/xquserRest/addXquserUseOrgan',
  },
};

/**
 * ECB mode takes no initialisation vector, hence the null. Node holds back bytes that don't fill a
 * base64 group until `final`, so the two pieces join into one valid text.
 */
function encodePassword(text: string) {
  const cipher = createCipheriv('aes-128-ecb', settings.passwordKey, null);
  return cipher.update(text, 'utf8', 'base64') + cipher.final('base64');
}

/** Talks to the school as the app of one device does: it goes on with the token of the latest reply. */
export class TestDevice {
  token = '';

  constructor(
    private readonly school: Pick<RunningSchool, 'address'>,
    private readonly realm: Realm = 'teacher',
  ) {}

  /** A text is a form. */
  async post<T = unknown>(path: string, body: object | string = {}): Promise<Reply<T>> {
    const isForm = typeof body === 'string';
    const isUpload = body instanceof FormData;
    // An upload gets no Content-Type here: fetch has to write that itself, with the boundary
    // between the parts.
    const reply = await fetch(`${this.school.address}/oew/api${path}`, {
      method: 'POST',
      headers: {
        ...(!isUpload && { 'Content-Type': isForm ? 'application/x-www-form-urlencoded' : 'application/json' }),
        ...(this.token && { Authorization: this.token }),
      },
      body: isForm || isUpload ? body : JSON.stringify(body),
    });
    // A reply without the header leaves the held token as it is.
    this.token = reply.headers.get('authorization') ?? this.token;
    return (await reply.json()) as Reply<T>;
  }

  /** For a call that has to succeed. */
  async get<T = unknown>(path: string, body: object | string = {}): Promise<T> {
    const reply = await this.post<T>(path, body);
    // Success is told by the `status` in the body, which is 0, and not by the HTTP status.
    if (reply.status !== 0) throw new Error(`${path}: ${reply.errMsg}`);
    return reply.data;
  }

  /**
   * The order matters: the code is asked for before the login, and the choice of a school goes out
   * with the token that the login brought.
   */
  async signIn(mobile: string, organId?: string): Promise<this> {
    await this.get(paths[this.realm].code, { mobile });
    await this.get(paths[this.realm].sms, `mobile=${mobile}&smsCode=123456`);
    if (organId) await this.get(paths[this.realm].organ, { userOrganId: organId });
    return this;
  }

  /**
   * Goes through `post`, so a refused password comes back as a reply and doesn't throw.
   */
  signInByPassword(username: string, password: string) {
    const form = new URLSearchParams({ username, password: encodePassword(password) });
    return this.post(paths[this.realm].password, String(form));
  }
}
