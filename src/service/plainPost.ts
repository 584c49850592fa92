import { parse } from '@/domain/text/parse';
import { request } from '@/platform/net/http';

/** A post beside the REST client: no token and no logs. */
export const postJson = (address: string, body: object, timeout?: number) =>
  request({ address, headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body), timeout });

/** The same for a reply in JSON; only a 2xx status counts. */
export async function plainPost<T>(
  address: string,
  body: object,
  timeout?: number,
): Promise<{ status: number; data: T }> {
  const { status, text } = await postJson(address, body, timeout);
  if (status < 200 || status > 299) throw new Error(`status ${status}`);
  return { status, data: (text ? parse(text) : undefined) as T };
}
