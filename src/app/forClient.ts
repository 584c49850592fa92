import type { ByClient } from '@/nav/routes';
import { AppType } from '@/platform/appType';

/** The current client's entry of a column that may differ by client. */
export function forClient<T extends string | boolean>(value: T | ByClient<T> | undefined): T | undefined {
  return typeof value === 'object' ? AppType(value) : value;
}
