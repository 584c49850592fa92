import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';

/**
 * A session runs from one accepted login or logout to the next. What was requested in an earlier one has no say in this
 * one.
 */
let number = 0;
let token = '';

export const sessionNumber = () => number;
export function raiseSession() {
  number++;
  choice.end();
  choice = newChoice();
}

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
function newChoice() {
  let end!: () => void;
  const sessionEnds = new Promise<void>((resolve) => (end = resolve));
  return { begun: 0, ended: 0, settled: Promise.resolve<unknown>(undefined), sessionEnds, end };
}

/** Of the present session: whoever signs in next waits for none of the former user's. */
let choice = newChoice();

export function changeChoice<T>(step: () => Promise<T>): Promise<T> {
  const own = choice;
  own.begun++;
  const outcome = inSession(() => own.settled).then(step);
  const end = () => void own.ended++;
  own.settled = Promise.race([outcome.then(end, end), own.sessionEnds]);
  return outcome;
}

export const isChoosing = () => choice.ended < choice.begun;
/** Ends when no change of them is under way. */
export const settledChoice = () => choice.settled;

/** The outcome of `read` for the school and child in use; `OutdatedAnswer` when a change of them crossed it. */
export async function inOneChoice<T>(read: () => T | Promise<T>): Promise<T> {
  const own = choice;
  const before = own.begun;
  if (isChoosing()) {
    await own.settled;
    throw new OutdatedAnswer();
  }
  return Promise.resolve(read()).finally(() => {
    if (own !== choice || own.begun !== before) throw new OutdatedAnswer();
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
