import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';

/**
 * A session runs from one accepted login or logout to the next. What was requested in an earlier one has no say in this
 * one.
 */
let number = 0;
let token = '';

export const sessionNumber = () => number;
export const raiseSession = () => ++number;

/** Thrown in place of an answer that belongs to an earlier session; nobody is told of it. */
export class OutdatedAnswer extends Error {}

/** The outcome of `step` while the present session lasts; after that `OutdatedAnswer`, whatever the outcome. */
export function inSession<T>(step: () => Promise<T>): Promise<T> {
  const session = number;
  return step().finally(() => {
    if (session !== number) throw new OutdatedAnswer();
  });
}

/** Changes of the school or child in use, one after the other. Until they have ended, the server may answer for either. */
let begun = 0;
let ended = 0;
let settled: Promise<unknown> = Promise.resolve();

export function changeChoice<T>(step: () => Promise<T>): Promise<T> {
  begun++;
  const outcome = inSession(() => settled).then(step);
  const end = () => void ended++;
  settled = outcome.then(end, end);
  return outcome;
}

export const isChoosing = () => ended < begun;
/** Ends when no change of them is under way. */
export const settledChoice = () => settled;

/** The outcome of `read` for the school and child in use; `OutdatedAnswer` when a change of them crossed it. */
export async function inOneChoice<T>(read: () => T | Promise<T>): Promise<T> {
  const before = begun;
  if (isChoosing()) {
    await settled;
    throw new OutdatedAnswer();
  }
  return Promise.resolve(read()).finally(() => {
    if (begun !== before) throw new OutdatedAnswer();
  });
}

const logoutListeners = new Set<() => void>();
/** For what a later room must end with the login. */
export const onLogout = (listener: () => void) => void logoutListeners.add(listener);
export const tellLogout = () => logoutListeners.forEach((listener) => listener());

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
