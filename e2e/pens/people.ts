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

/** Signs in at the school, as the teachers' or the parents' app does. */
export async function signIn(school: string, client: 'teacher' | 'parent', mobile: string): Promise<Omit<Person, 'owner'>> {
  const [path, type, ownPath] =
    client === 'teacher' ? ['upwLogin', 'XqtchmToken', '/osmdb/userRest/queryLoginUserByUserId'] : ['xqupwLogin', 'XqToken', '/xqdb/xquserRest/queryLoginUserByUserId'];
  const login = await ask(`${school}/oew/api/${path}`, {
    body: new URLSearchParams({ username: mobile, password: cipherOf('abc123'), type }),
  });
  const token = login.headers.get('authorization') ?? '';
  const headers = { authorization: token, 'content-type': 'application/json' };
  const { data } = await ask<{ id: string }>(`${school}/oew/api${ownPath}`, { headers, body: '{}' });
  return { account: data.id, token };
}
