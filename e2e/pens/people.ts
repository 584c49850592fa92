import { createCipheriv } from 'node:crypto';
import { settings } from '../../src/config/build';
import type { Person } from './page';

function cipherOf(password: string): string {
  const cipher = createCipheriv('aes-128-ecb', settings.passwordKey, null);
  return cipher.update(password, 'utf8', 'base64') + cipher.final('base64');
}

interface Reply<T> {
  status: number;
  data: T;
  errMsg?: string;
}

async function ask<T>(address: string, init: RequestInit): Promise<{ data: T; headers: Headers }> {
  const reply = await fetch(address, { method: 'POST', ...init });
  const { status, data, errMsg } = (await reply.json()) as Reply<T>;
  if (status !== 0) throw new Error(`${address}: ${errMsg}`);
  return { data, headers: reply.headers };
}

interface SignedIn extends Pick<Person, 'account' | 'token'> {
  /** A parent's first. */
  child?: string;
}

/** Signs in at the school, as the teachers' or the parents' app does. */
export async function signIn(school: string, client: 'teacher' | 'parent', mobile: string): Promise<SignedIn> {
  const [path, type, userPath] =
    client === 'teacher' ? ['upwLogin', 'XqtchmToken', '/osmdb/userRest/queryLoginUserByUserId'] : ['xqupwLogin', 'XqToken', '/xqdb/xquserRest/queryLoginUserByUserId'];
  const login = await ask(`${school}/oew/api/${path}`, {
    body: new URLSearchParams({ username: mobile, password: cipherOf('abc123'), type }),
  });
  const token = login.headers.get('authorization') ?? '';
  const headers = { authorization: token, 'content-type': 'application/json' };
  const own = <T>(ownPath: string) => ask<T>(`${school}/oew/api${ownPath}`, { headers, body: '{}' });
  const { data } = await own<{ id: string }>(userPath);
  if (client === 'teacher') return { account: data.id, token };
  const { data: children } = await own<{ id: string }[]>('/xqdb/student/currentXqUserStudents');
  return { account: data.id, token, child: children[0]?.id };
}
