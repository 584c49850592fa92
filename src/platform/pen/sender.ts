import { packageRecord } from '@/config/build';
import { logoutCodes } from '@/domain/account/logoutCodes';
import type { StrokeForm } from '@/domain/pens/stroke';
import { encodeForm } from '@/domain/text/formCodec';
import { writeStream } from '@/platform/logs/logs';
import { request } from '@/platform/net/http';
import { signedIn, type AppSettings } from './appSettings';
import { holdChanges, isHeld } from './clearing';
import { withLease } from './lease';
import { confirm, waitingFor } from './pointStore';
import { tellProgress } from './progress';
import { pointsIn, runOf, type StrokeRecord } from './strokeRecord';

/**
 * Brings the writing on this device to the school: one body a writer, one sender among all tabs. A lost reply does no
 * harm, as the school knows every point by its number.
 */
const mostPoints = 5000;
const longestReply = 30_000;

/** Growing pauses after failures in a row. */
const pauseAfter = (failures: number, longest: number) => Math.min(500 * 2 ** failures, longest);
const longestOffline = 30_000;
const longestRefused = 10 * 60_000;

let isLoggedOut = false;
let offline = { failures: 0, until: 0 };

/** Strokes of refused bodies wait here; each further try takes half as many, until the one at fault stands alone. */
interface Refused {
  failures: number;
  until: number;
  mostRecords: number;
}
const refused = new Map<string, Refused>();
const nameOf = ({ mac, num }: StrokeRecord) => `${mac} ${num}`;

/** The next strokes of one writer, those that were refused after all others. */
function nextBody(waiting: readonly StrokeRecord[]): StrokeRecord[] {
  const now = Date.now();
  const fresh = waiting.filter((record) => !refused.has(nameOf(record)));
  const due = waiting.filter((record) => (refused.get(nameOf(record))?.until ?? Infinity) <= now);
  const first = fresh[0] ?? due[0];
  if (!first) return [];
  const mostRecords = refused.get(nameOf(first))?.mostRecords ?? Infinity;
  const body: StrokeRecord[] = [];
  for (const record of fresh.length > 0 ? fresh : due) {
    if (record.owner !== first.owner) continue;
    if (body.length >= mostRecords || (body.length > 0 && pointsIn(body) + pointsIn([record]) > mostPoints)) break;
    body.push(record);
  }
  return body;
}

type Outcome = 'taken' | 'refused' | 'loggedOut' | 'noReply';

async function post(body: readonly StrokeRecord[], { url, token }: AppSettings): Promise<Outcome> {
  const form: StrokeForm = { userOrStudentId: body[0]!.owner, studentStrokes: body.map(runOf) };
  try {
    const reply = await request({
      address: url,
      headers: {
        Accept: 'application/json',
        'Content-Type': 'application/x-www-form-urlencoded',
        crqTime: String(Date.now()),
        Authorization: token,
      },
      body: encodeForm(form),
      timeout: longestReply,
    });
    // An error page of something between the app and the school says nothing about the body.
    const { status, errCode } = JSON.parse(reply.text) as { status?: number; errCode?: number | string };
    if (status === 0) return 'taken';
    return logoutCodes.has(String(errCode)) ? 'loggedOut' : 'refused';
  } catch {
    return 'noReply';
  }
}

function putBack(body: readonly StrokeRecord[]) {
  const failures = (refused.get(nameOf(body[0]!))?.failures ?? 0) + 1;
  const until = Date.now() + pauseAfter(failures, longestRefused);
  const mostRecords = Math.ceil(body.length / 2);
  for (const record of body) refused.set(nameOf(record), { failures, until, mostRecords });
}

async function settle(body: readonly StrokeRecord[], outcome: Outcome) {
  if (packageRecord.log) {
    const value = `${new Date().toLocaleString()} ${pointsIn(body)} points ${outcome}\n`;
    void writeStream({ key: 'upload_pen_log', value });
  }
  if (outcome === 'noReply') {
    const failures = offline.failures + 1;
    offline = { failures, until: Date.now() + pauseAfter(failures, longestOffline) };
    return;
  }
  offline = { failures: 0, until: 0 };
  if (outcome === 'taken') {
    await confirm(body);
    for (const record of body) refused.delete(nameOf(record));
  } else if (outcome === 'refused') putBack(body);
  else isLoggedOut = true;
}

async function sendAll() {
  const next = async () => {
    const now = signedIn();
    if (!now || isLoggedOut || Date.now() < offline.until) return undefined;
    const body = nextBody((await waitingFor(now.account)).filter((record) => !isHeld(record)));
    return body.length > 0 ? { body, settings: now.settings } : undefined;
  };
  let sending = await next();
  if (!sending) return;
  await withLease(async () => {
    for (; sending; sending = await next()) {
      await settle(sending.body, await post(sending.body, sending.settings));
      await tellProgress();
    }
  });
}

/** Whatever the pauses say; rejects unless the school takes them all. */
export async function sendAtOnce(records: readonly StrokeRecord[]) {
  for (const record of records) {
    const now = signedIn();
    if (!now || (await post([record], now.settings)) !== 'taken') throw new Error('Writing was not uploaded');
    await confirm([record]);
  }
}

holdChanges.on(() => sendIn());

let running: Promise<void> | undefined;
let isAskedAgain = false;

/** Sends what waits. */
export function send(): Promise<void> {
  isAskedAgain = true;
  running ??= (async () => {
    while (isAskedAgain) {
      isAskedAgain = false;
      await sendAll();
    }
  })()
    // A store that fails now may do its work at the next check.
    .catch((failure: unknown) => console.warn('Writing was not uploaded', failure))
    .finally(() => {
      running = undefined;
      if (offline.until > Date.now()) sendIn(offline.until - Date.now());
    });
  return running;
}

let timer: ReturnType<typeof setTimeout> | undefined;
/** Live writing goes out in bodies of this much time. */
const gathering = 300;

export function sendIn(time = gathering) {
  timer ??= setTimeout(() => {
    timer = undefined;
    void send();
  }, time);
}

/** After a change of the settings: another login may send again. */
export function resume() {
  isLoggedOut = false;
  offline = { failures: 0, until: 0 };
  void send();
}
