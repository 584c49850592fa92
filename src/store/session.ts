import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';

/**
 * A session runs from one accepted login or logout to the next. What was requested in an earlier one must not touch the
 * login state: its replies compare their number with the current one.
 */
let number = 0;
let token = '';

export const sessionNumber = () => number;
export const raiseSession = () => ++number;

export function setAuthorization(next: string) {
  token = next;
}
export const getAuthorization = () => token;
export const hasAuthorizationToken = () => token !== '';

/** Takes over a token that a reply brought, also for the next start. */
export function keepToken(next: string) {
  setAuthorization(next);
  storage.set(STORAGE_USER_LOGIN_TOKEN_KEY, next);
}
