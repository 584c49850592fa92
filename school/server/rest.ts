/*
 * Answers the calls of the REST interface. answerRest reads the body within a limit that depends
 * on session and path, logs the call, takes a waiting control order and builds the Call with which
 * answer runs the endpoint. Results and refusals both go out as a JSON envelope, status 0 for
 * success and 1 for failure, under HTTP 200 unless an order sets another status.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { ownEntry } from '@/domain/ownEntry';
import type { Call } from '../calls/call';
import { Page } from '../calls/paging';
import { endpoints } from '../entities/endpoints';
import { bodyLimits } from '../plain/bodyLimits';
import { Refusal, signedOut } from '../plain/refusal';
import type { School } from '../school';
import { BodyTooLong, readBody } from './body';
import { answerLate } from './lateLists';

export const restRoot = '/oew/api';
/** Pens write all the time; their traffic says nothing about whether somebody uses the app. */
const renewsNoToken = /^\/qbms\/strokeRest\//;

/** Files come by these. */
const takesFiles = /^\/zuul\/|upload/i;

const envelopeOf = ({ errCode, message, data }: Refusal) => ({ status: 1, errCode, errMsg: message, data });

export const originOf = (request: IncomingMessage) => `http://${request.headers.host ?? 'localhost'}`;

/**
 * A failing endpoint doesn't make this reject: whatever it throws becomes an envelope, so the
 * caller gets a reply in the usual form.
 */
async function answer(path: string, fields: unknown, call: Call): Promise<unknown> {
  const endpoint = ownEntry(endpoints, path);
  if (!endpoint) {
    console.warn(`The school has no ${path}`);
    call.school.control.unknownPaths.add(path);
    return { status: 1, errCode: 200404, errMsg: '该功能暂未开放' };
  }
  try {
    const data = await endpoint(fields, call);
    // The rows of a Page go under data with the total beside them. Any other result goes in whole,
    // with null for undefined so that data has a value.
    return data instanceof Page ? { status: 0, data: data.rows, total: data.total } : { status: 0, data: data ?? null };
  } catch (failure) {
    // A refusal is an expected outcome and isn't printed; other failures are printed, and the
    // caller gets only a general message.
    if (failure instanceof Refusal) return envelopeOf(failure);
    console.error(path, failure);
    return { status: 1, errCode: 200500, errMsg: '服务异常，请稍后再试' };
  }
}

/** Browsers hand over the reply only when the school allows their page, and its token only when named. */
export const crossOrigin = (request: IncomingMessage) => ({
  'Access-Control-Allow-Origin': request.headers.origin ?? '*',
  'Access-Control-Allow-Credentials': 'true',
  'Access-Control-Allow-Headers': 'authorization, crqtime, content-type',
  'Access-Control-Expose-Headers': 'authorization',
  'Access-Control-Max-Age': '600',
  Vary: 'Origin',
});

export async function answerRest(school: School, request: IncomingMessage, response: ServerResponse, path: string) {
  const given = request.headers.authorization;
  // Without a session even an upload path gets the stranger's limit, as the session is tested
  // first.
  const kind = !school.sessions.find(given) ? 'stranger' : takesFiles.test(path) ? 'upload' : 'call';
  const body = await readBody(request, bodyLimits[kind]).catch((failure: unknown) => {
    if (!(failure instanceof BodyTooLong)) throw failure;
  });
  // The login may have ended while the body was on its way.
  const session = school.sessions.find(given);
  if (!body) {
    // This returns before the log and the orders, so a call that is too long is not logged and
    // uses up no order.
    const refusal = session ? new Refusal('内容过大，无法提交', 200413) : signedOut();
    return void response.writeHead(200, { 'Content-Type': 'application/json' }).end(school.textOf(envelopeOf(refusal)));
  }
  school.control.log({ path, body: body.logged, headers: request.headers });
  // Taking counts the call against the order, so it must happen once per request.
  const order = school.control.take(path);
  // This works only until writeHead below, so endpoints have to give a token before they finish.
  const giveToken = (token: string) => void response.setHeader('authorization', token);
  const successor = renewsNoToken.test(path) ? undefined : school.sessions.successorOf(given);
  if (successor) giveToken(successor);
  const call: Call = {
    school,
    db: school.db,
    origin: originOf(request),
    caller: request.socket.remoteAddress ?? '',
    query: new URLSearchParams(request.url?.split('?')[1]),
    files: body.files,
    parts: body.parts,
    session,
    giveToken,
  };
  const answered = async () => school.textOf(await answer(path, body.fields, call));
  const ownAnswer = () => (school.isAnother && session ? answerLate(session, path, body.fields, answered) : answered());
  // The presence of the key counts, not its value: an order with reply null still replaces the
  // answer, and the endpoint doesn't run. An order with only a delay or status lets it run.
  const reply = order && 'reply' in order ? order.reply : await ownAnswer();
  if (order?.delay) await wait(order.delay);
  // By now the endpoint has done its work, so its changes stand though the caller sees a broken
  // connection.
  if (order?.drop) return void request.socket.destroy();
  response.writeHead(order?.status ?? 200, { 'Content-Type': 'application/json', ...order?.headers });
  // A string goes out as it stands, which lets an order send text that isn't JSON.
  response.end(typeof reply === 'string' ? reply : school.textOf(reply));
}
