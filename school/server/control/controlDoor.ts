import type { IncomingMessage, ServerResponse } from 'node:http';
import type { GivenBuild } from '@/config/build';
import type { PenOrder } from '../../pens/order';
import { bodyLimits } from '../../plain/bodyLimits';
import { isFromOtherPage } from '../../plain/isFromOtherPage';
import { review, type Verdict } from '../../rules/lessons/review';
import type { School } from '../../school';
import type { Order } from '../../stores/control';
import type { Pace } from '../../stores/layingTasks';
import { readBody } from '../body';
import { isFromHere } from '../doors';
import type { OpenSchool } from '../openSchool';
import { originOf } from '../rest';
import { codesPage, demoCodes } from './demoCodes';
import { readyLogin } from './readyLogin';

const calls: Record<string, (school: School, body: never, open: OpenSchool, origin: string) => unknown> = {
  'POST /control/reset': (_school, _body, { reset }) => reset(),
  'GET /control/requests': ({ control }) => control.requests,
  'GET /control/unknown': ({ control }) => [...control.unknownPaths],
  'POST /control/login': readyLogin,
  'POST /control/next': ({ control }, order: Order) => control.add(order),
  /** The user by id, login name, mobile number or name. */
  'POST /control/push': ({ db, sockets }, { user, message }: { user: string; message: { method: string } }) => {
    const receivers = db.accounts.where(({ id, username, mobile, name }) =>
      [id, username, mobile, name].includes(user),
    );
    return { devices: receivers.reduce((count, { id }) => count + sockets.send(id, message), 0) };
  },
  /** The token that the mobile operator hands to the phone of this number. */
  'POST /control/operator': ({ codes }, { mobile }: { mobile: string }) => ({ token: codes.operatorToken(mobile) }),
  /** One order or several, as the desk's page gives them. */
  'POST /control/pen': (_school, orders: PenOrder | PenOrder[], { desk }) =>
    [orders].flat().forEach((order) => desk.carryOut(order)),
  'GET /control/pen': (_school, _body, { desk }) => desk.report(),
  /** How fast laying tasks go, at which step they stand still, or with which message they fail. */
  'POST /control/laying': ({ laying }, pace: Pace) => laying.setPace(pace),
  /** Decides on a lesson in place of the review that passes it by itself. */
  'POST /control/review': ({ db }, verdict: Verdict) => review(db, verdict),
  /** Moves the applications for a teaching aid of that name on. */
  'POST /control/application': ({ db }, { name, status }: { name: string; status: number }) =>
    db.bankApplications.where((entry) => entry.name === name).map((entry) => Object.assign(entry, { status })),
  /** In place of the teachers' shared screens. */
  'GET /control/screens': ({ db }) => db.screens.all(),
  'GET /control/strokes': ({ strokes }) => strokes.report(),
  /** QR codes of every kind: as records, and as a page to scan or download them from. */
  'GET /control/codes': demoCodes,
  'GET /control/codes.html': codesPage,
  /** Laid over the build's record of the pages that are served from now on. */
  'POST /control/build': ({ control }, build: GivenBuild) => void (control.build = build),
};

/** For journeys and developers on this machine only. */
export async function answerControl(
  open: OpenSchool,
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
) {
  if (!isFromHere(request) || isFromOtherPage(request)) return response.writeHead(403).end();
  const call = calls[`${request.method} ${path}`];
  if (!call) return response.writeHead(404).end();
  const { fields } = await readBody(request, bodyLimits.upload);
  const reply = call(open.school, fields as never, open, originOf(request));
  if (typeof reply === 'string')
    return response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(reply);
  return response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(reply ?? {}));
}
