import { packageRecord } from '@/config/build';
import { logoutCodes } from '@/domain/account/logoutCodes';
import type { StrokeForm } from '@/domain/pens/stroke';
import { encodeForm } from '@/domain/text/formCodec';
import { writeStream } from '@/platform/logs/logs';
import { request } from '@/platform/net/http';
import { network } from '@/platform/net/network';
import { currentAccount, currentLogin, type AppSettings, type Login } from '@/platform/pen/login';
import { atLast } from '@/platform/pen/store/atLast';
import { otherWindows } from '@/platform/pen/store/otherWindows';
import { confirm, waitingFor } from '@/platform/pen/store/pointStore';
import { countOf, pointsIn, runOf, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { holdChanges, isHeld } from './clearing';
import { tellProgress } from './progress';

/**
 * Brings the writing on this device to the school: one body a writer, and one window after the other. A lost reply does
 * no harm, nor do two windows at once, as the school knows every point by its number.
 */
const mostPoints = 5000;
const longestReply = 30_000;

/** In the order of their first strokes. */
function bodiesOf(records: readonly StrokeRecord[], mostRecords = (_first: StrokeRecord) => Infinity) {
  const bodies: StrokeRecord[][] = [];
  const filling = new Map<string, { body: StrokeRecord[]; points: number }>();
  for (const record of records) {
    let open = filling.get(record.owner);
    if (!open || open.points + countOf(record) > mostPoints || open.body.length >= mostRecords(open.body[0]!)) {
      open = { body: [], points: 0 };
      filling.set(record.owner, open);
      bodies.push(open.body);
    }
    open.body.push(record);
    open.points += countOf(record);
  }
  return bodies;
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

async function upload(body: readonly StrokeRecord[], login: Login): Promise<Outcome> {
  const { settings, pause } = login;
  const outcome = await post(body, settings);
  if (packageRecord.log) {
    const value = `${new Date().toLocaleString()} ${pointsIn(body)} points ${outcome}\n`;
    void writeStream({ key: 'upload_pen_log', value });
  }
  if (outcome === 'noReply') pause.offline();
  else pause.online();
  if (outcome === 'refused') pause.refused(body);
  if (outcome === 'loggedOut') pause.endedToken = settings.token;
  if (outcome === 'taken') pause.taken(body);
  return outcome;
}

/** Notes what the school has taken. A full device goes on trying, and nothing waits for that. */
async function note(body: readonly StrokeRecord[], { account }: Login) {
  const confirmed = () => confirm(body, account === currentAccount());
  await confirmed().catch(() => void atLast(confirmed));
  await tellProgress();
}

/** Reads once what waits, and sends it; strokes that were refused go after all others. */
async function sendAll(login: Login) {
  const { account, pause } = login;
  const maySend = () => login === currentLogin() && !pause.holds(login.settings.token);
  if (!maySend()) return;
  const waiting = (await waitingFor(account)).filter((record) => !isHeld(record));
  const fresh = waiting.filter((record) => !pause.refusalOf(record));
  const due = waiting.filter((record) => pause.isDue(record));
  const bodies = [...bodiesOf(fresh), ...bodiesOf(due, (first) => pause.refusalOf(first)!.mostRecords)];
  for (const body of bodies) if (maySend() && (await upload(body, login)) === 'taken') await note(body, login);
}

async function keepSending(login: Login) {
  try {
    do {
      if (login.sending) login.sending.isAskedAgain = false;
      await otherWindows.inTurn(login.account, () => sendAll(login));
    } while (login.sending?.isAskedAgain);
  } catch (failure) {
    // A store that fails now may do its work at the next check.
    console.warn('Writing was not uploaded', failure);
  }
  login.sending = undefined;
  if (login.pause.timeLeft > 0) tryAgainIn(login.pause.timeLeft);
}

/** Sends what waits. */
export async function send(): Promise<void> {
  const login = currentLogin();
  if (!login) return;
  if (login.sending) login.sending.isAskedAgain = true;
  else login.sending = { ended: keepSending(login), isAskedAgain: false };
  await login.sending.ended;
}

/** Whatever the pauses say; rejects unless the school takes it all. */
export async function sendAtOnce(records: readonly StrokeRecord[]) {
  const login = currentLogin();
  for (const body of bodiesOf(records)) {
    const isTaken = login && login === currentLogin() && (await upload(body, login)) === 'taken';
    if (!isTaken) throw new Error('Writing was not uploaded');
    await note(body, login);
  }
}

let retry: ReturnType<typeof setTimeout> | undefined;

function tryAgainIn(time: number) {
  clearTimeout(retry);
  retry = setTimeout(() => void send(), time);
}

let gathering: ReturnType<typeof setTimeout> | undefined;
/** Live writing goes out in bodies of this much time. */
const gatheringTime = 300;

export function sendSoon() {
  gathering ??= setTimeout(() => {
    gathering = undefined;
    void send();
  }, gatheringTime);
}

holdChanges.on(sendSoon);

network.subscribe(() => {
  if (!network.get().reachable) return;
  currentLogin()?.pause.online();
  void send();
});
