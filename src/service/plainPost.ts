import { request } from '@/platform/net/http';

/** A post beside the REST client: no token, no logs, and only a 2xx status counts. */
export async function plainPost<T>(
  address: string,
  body: object,
  timeout?: number,
): Promise<{ status: number; data: T }> {
  const headers = { 'Content-Type': 'application/json' };
  const { status, text } = await request({ address, headers, body: JSON.stringify(body), timeout });
  if (status < 200 || status > 299) throw new Error(`status ${status}`);
  return { status, data: (text ? JSON.parse(text) : undefined) as T };
}
