import type { FormFields } from '@/domain/text/formCodec';
import type { Call, Caller, SignedInCall } from '../calls/call';
import { checkedBody, isRecord, malformed } from '../calls/fields';
import { forbidden, signedOut } from '../plain/refusal';
import { administers, caresFor, membershipOf } from '../rules/rights';
import type { School } from '../school';
import type { Session } from '../stores/session';

/** Takes the fields of one frame of a websocket. */
export type SocketMethod = (frame: FormFields, caller: Caller) => void;

/** Answers one path with the reply's `data`, or with a `Page`, at once or by a promise; throws a `Refusal` for any failure. */
export type Endpoint = (body: unknown, call: Call) => unknown;
/** The paths of one kind of record. Which of the wrappers below a handler stands in says who may call it. */
export type Endpoints = Record<string, Endpoint>;

type Handler<Body, Caller> = (body: Body, call: Caller) => unknown;

/** Refuses a login that has ended. */
export function callerOf(school: School, session: Session | undefined): Caller {
  const { db } = school;
  const account = db.accounts.find(session?.userId);
  if (!session || !account || account.closed) throw signedOut();
  const caller = { school, db, session, account };
  // Since they were chosen the school may have let the account go, and the child have left its care.
  if (!membershipOf(caller, session.organId)) session.organId = undefined;
  if (!caresFor(caller, session.studentId)) session.studentId = undefined;
  return caller;
}

/** Anybody, signed in or not. */
export const open =
  <Body = object>(handler: Handler<Body, Call>): Endpoint =>
  (body, call) =>
    handler(checkedBody(body) as Body, call);

const only =
  (mayCall: (call: SignedInCall) => boolean) =>
  <Body = object>(handler: Handler<Body, SignedInCall>): Endpoint =>
  (body, call) => {
    const caller = { ...call, ...callerOf(call.school, call.session) };
    if (!mayCall(caller)) throw forbidden();
    return handler(checkedBody(body) as Body, caller);
  };

/** Any account that is signed in. */
export const signedIn = only(() => true);
export const teacher = only(({ session }) => session.realm === 'teacher');
export const parent = only(({ session }) => session.realm === 'parent');
/** An administrator of the school in use. */
export const administrator = only((call) => administers(call, call.session.organId));

/** For a handler whose body is a list of records. To any other handler a list is a record without fields. */
export const ofList =
  <Entry, Caller>(handler: Handler<Entry[], Caller>): Handler<Entry[], Caller> =>
  (body, call) => {
    if (!Array.isArray(body) || !body.every(isRecord)) throw malformed();
    return handler(body, call);
  };

/** For a handler that can't do without these fields. */
export const needing =
  <Body, Caller>(names: NoInfer<keyof Body & string>[], handler: Handler<Body, Caller>): Handler<Body, Caller> =>
  (body, call) => {
    const lacking = names.find((name) => body[name] == null);
    if (lacking) throw malformed(lacking);
    return handler(body, call);
  };
