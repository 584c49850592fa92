import type { FromDesk } from '@/domain/pens/deskMessage';
import { pageKeyOf } from '@/domain/pens/maskPage';
import type { PenPointData } from '@/domain/pens/pen';
import { countPoints, unitsPerMillimetre, unpackPoints, type PenRun } from '@/domain/pens/stroke';
import { numbersOf, withNumbers, type NumberSet } from '@/domain/works/numberSet';
import { signedIn, type SignedIn } from './appSettings';
import { connectedMac, penConnected } from './connection';
import { deskSays, sayToDesk } from './desk';
import { onceAFrame, tell } from './events';
import { store, written } from './inbox';
import { inkOn } from './ink';
import { forgetUndecided, markedOn, markOn } from './marking';
import { passOn } from './passingOn';
import { numbersOfPen } from './pointStore';
import { penHolds, tellProgressSoon } from './progress';
import { recognise } from './recognition';
import { sendIn } from './sender';
import { unknownParts, type StrokeRecord } from './strokeRecord';

/**
 * What the connected pen writes: drawn at once, stored a moment later, and only then forgotten by the pen. While nobody
 * is signed in the pen keeps it all.
 */
type Written = Extract<FromDesk, { is: 'written' }>;

/** Half a minute without lifting the pen. */
const stuckAfter = 3000;

/** The pen's numbers that were seen, and its writer when no list names one: fixed as it connects. */
let seen: Promise<NumberSet> = Promise.resolve([]);
let ownWriter: string | undefined;
let stuckStroke = 0;
let isLive: boolean | undefined;

const tellPoint = onceAFrame((realTimeReceivePenPointData: PenPointData) =>
  tell({ eventName: 'realTimeReceivePenPointData', realTimeReceivePenPointData }),
);
const tellMarkedPoint = onceAFrame((correctPointData: PenPointData) =>
  tell({ eventName: 'correctPointData', correctPointData }),
);

function writerOf(mac: string, { loginUserId, macData }: SignedIn['settings']) {
  return macData[mac] ?? (ownWriter ??= loginUserId);
}

function tellLive(record: StrokeRecord, writer: string, { settings }: SignedIn) {
  const { points, pi, pt, pw, ph, tk, fc, ig, num, stroke } = record;
  const point: PenPointData = {
    x: points.at(-2)! / unitsPerMillimetre,
    y: points.at(-1)! / unitsPerMillimetre,
    pw,
    ph,
    pi,
    pt,
    sid: writer === settings.loginUserId ? '1' : writer,
    tk,
    fc,
    ...(ig && { ignorePageId: true }),
  };
  tellPoint(point);
  if (record.owner !== writer) tellMarkedPoint(point);
  if (num - stroke > stuckAfter && stuckStroke !== stroke) {
    stuckStroke = stroke;
    tell({ eventName: 'prompt' });
  }
}

/** Gives the run's new points, or nothing while the app must first say whose page it is. */
function take(run: PenRun, message: Written, numbers: NumberSet, now: SignedIn): StrokeRecord[] | undefined {
  const { account, settings } = now;
  const key = pageKeyOf(run.pi, run.pt);
  const writer = writerOf(run.mac, settings);
  const isOwn = writer === settings.loginUserId;
  if (isOwn && !markOn(key, settings, () => receive({ ...message, runs: [run] }))) return undefined;
  const whole: StrokeRecord = {
    ...run,
    ...inkOn(key, settings),
    ig: settings.ignorePages.has(key) ? 1 : 0,
    points: unpackPoints(run.points),
    owner: (isOwn && markedOn(key, settings)) || writer,
    sent: 0,
    waiting: account,
  };
  const parts = unknownParts(whole, numbers);
  for (const part of parts) {
    if (message.live) tellLive(part, writer, now);
    if (settings.discernPages.has(key)) recognise(part);
  }
  return parts;
}

async function handle(message: Written) {
  const { runs, live, waiting } = message;
  const numbers = await seen;
  const now = signedIn();
  const mac = runs[0]?.mac;
  // Another pen may have taken the place of the one that wrote this, which sends it again the next time.
  if (!now || !mac || mac !== connectedMac()) return;
  if (live !== isLive) tell({ eventName: 'dataSyncMode', dataSyncMode: live ? 0 : 1 });
  isLive = live;
  const fresh: StrokeRecord[] = [];
  const done: PenRun[] = [];
  let known = numbers;
  for (const run of runs) {
    const parts = take(run, message, known, now);
    if (!parts) continue;
    fresh.push(...parts);
    done.push(run);
    known = withNumbers(known, run.num, run.num + countPoints(run));
  }
  seen = Promise.resolve(known);
  written.emit(fresh);
  if (live) passOn(fresh);
  void keep(mac, fresh, done, waiting);
}

async function keep(mac: string, fresh: StrokeRecord[], done: PenRun[], waiting: number) {
  try {
    await store(fresh);
  } catch {
    // The device is full or the store broke: the pen still has it all.
    return startOver(mac);
  }
  sayToDesk({ do: 'stored', mac, numbers: numbersOf(done.map((run) => [run.num, run.num + countPoints(run)])) });
  if (connectedMac() === mac) penHolds(waiting);
  sendIn();
  tellProgressSoon();
}

const pauseAfterFailure = 2000;

function startOver(mac: string) {
  setTimeout(() => {
    if (connectedMac() !== mac) return;
    seen = numbersOfPen(mac);
    sayToDesk({ do: 'resend' });
  }, pauseAfterFailure);
}

/** One message after the other. */
let last: Promise<void> = Promise.resolve();
function receive(message: Written) {
  last = last.then(() => handle(message)).catch((failure: unknown) => console.warn('Writing was not taken', failure));
}

penConnected.on(({ mac }) => {
  seen = numbersOfPen(mac);
  ownWriter = signedIn()?.settings.loginUserId;
  forgetUndecided();
});

deskSays.on((message) => {
  if (message.is === 'written') receive(message);
});

/** For writing that came before somebody signed in. */
export function askAgain() {
  const mac = connectedMac();
  if (!mac) return;
  seen = numbersOfPen(mac);
  sayToDesk({ do: 'resend' });
}
