import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';

/**
 * Two things may change while a request is under way, and make its answer somebody else's:
 * - the session, which runs from one accepted login or logout to the next;
 * - the choice, which is the school that a teacher or the child that a parent has in use.
 */
let number = 0;
let token = '';

export const sessionNumber = () => number;
export function raiseSession() {
  number++;
  choices.end();
  choices = newChoices();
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

/**
 * The changes of the choice in one session. They run one after the other: while one is under way, the server may answer
 * for the old school or child as well as for the new.
 */
function newChoices() {
  let end!: () => void;
  const sessionEnds = new Promise<void>((resolve) => (end = resolve));
  const sending = new Set<Promise<unknown>>();
  return { begun: 0, ended: 0, settled: Promise.resolve<unknown>(undefined), sending, sessionEnds, end };
}

/** Each session has its own, so that whoever signs in next waits for no change of the former user's. */
let choices = newChoices();

/** Sends what the server takes for the present choice, and must have before it hears of another. */
export function sendForChoice<T>(send: () => Promise<T>): Promise<T> {
  const { sending } = choices;
  const sent = send();
  const end = () => void sending.delete(sent);
  sending.add(sent);
  sent.then(end, end);
  return sent;
}

/**
 * Runs `step`, which tells the server of another school or child, once all earlier ones have ended and what is being sent
 * has arrived.
 */
export function changeChoice<T>(step: () => Promise<T>): Promise<T> {
  const own = choices;
  own.begun++;
  const outcome = inSession(() => own.settled.then(() => Promise.allSettled(own.sending))).then(step);
  const end = () => void own.ended++;
  own.settled = Promise.race([outcome.then(end, end), own.sessionEnds]);
  return outcome;
}

export const isChoosing = () => choices.ended < choices.begun;
/** Ends when the choice is no longer being changed. */
export const settledChoice = () => choices.settled;

/** The outcome of `read` for the present choice; `OutdatedAnswer` when the choice was changed meanwhile. */
export async function inOneChoice<T>(read: () => T | Promise<T>): Promise<T> {
  const own = choices;
  const before = own.begun;
  if (isChoosing()) {
    await own.settled;
    throw new OutdatedAnswer();
  }
  return Promise.resolve(read()).finally(() => {
    if (own !== choices || own.begun !== before) throw new OutdatedAnswer();
  });
}

/** `forgotten` ends once all that the user has left on the device is deleted. */
type LogoutListener = (forgotten: Promise<void>) => void;
const logoutListeners = new Set<LogoutListener>();
/** Lets a room that this one can't import end what belongs to the login. */
export const onLogout = (listener: LogoutListener) => void logoutListeners.add(listener);
export const tellLogout: LogoutListener = (forgotten) => logoutListeners.forEach((listener) => listener(forgotten));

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
