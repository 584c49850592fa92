import { pageKeyOf } from '@/domain/pens/maskPage';
import { lacking, numbersOf, withNumbers, type NumberSet } from '@/domain/pens/numberSet';
import { ownerOf, type Ownership, type Undecided, type Written } from '@/domain/pens/owner';
import { countPoints, unpackPoints, type PenRun } from '@/domain/pens/stroke';
import { tell } from '@/platform/pen/events';
import { currentLogin, loginEnded, moreIsKnown, type Login } from '@/platform/pen/login';
import { passOn } from '@/platform/pen/school/passingOn';
import { penHolds, tellProgressSoon } from '@/platform/pen/school/progress';
import { sendSoon } from '@/platform/pen/school/sender';
import { atLast } from '@/platform/pen/store/atLast';
import { store } from '@/platform/pen/store/inbox';
import { written } from '@/platform/pen/store/news';
import { numbersOfPen } from '@/platform/pen/store/pointStore';
import { unknownParts, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { connectedMac, disconnect, penConnected } from './connection';
import { deskSays, sayToDesk } from './desk';
import { inkOn } from './ink';
import { tellLive } from './livePoint';
import { restAfterNumber } from './writtenNumbers';

interface Arrived {
  run: PenRun;
  live: boolean;
  /** When it was written: live writing by this device's clock. */
  time: number;
}

const rowOf = (run: PenRun) => [run.num, run.num + countPoints(run)] as const;
const writtenBy = ({ run, time }: Arrived): Written => ({ mac: run.mac, num: run.num, end: rowOf(run)[1], time });

/** Ends once all that was taken is stored. */
let allStored: Promise<unknown> = Promise.resolve();

function askFor(undecided: Undecided, written: Written, login: Login) {
  if (undecided.waitsFor === 'number') login.numbers.finish();
  if (undecided.waitsFor === 'class') login.askForClass(undecided.classIds, written);
}

/**
 * What the connected pen writes: drawn at once, stored a moment later, and only then forgotten by the pen. It is taken
 * in the order of writing, so a run whose owner can't be known yet holds up all that follow, and the pen keeps them.
 */
class Intake {
  private line: Arrived[] = [];
  /** The pen's numbers that were seen; absent until the store has told them. */
  private known?: NumberSet;
  /** Runs on their way into the store. */
  private readonly storing = new Set<Arrived>();
  private isLive?: boolean;
  private resting?: ReturnType<typeof setTimeout>;

  /** `unsent`: points in the pen's memory that it has yet to send; `last`: number of the last point it has written. */
  constructor(
    readonly mac: string,
    private unsent: number,
    private last: number,
  ) {
    void this.begin();
  }

  private async begin() {
    await allStored;
    this.known = await atLast(() => numbersOfPen(this.mac));
    this.goOn();
  }

  /** Another pen may have taken the place of this one, which sends the rest again the next time. */
  private get isCurrent() {
    return this === intake && this.mac === connectedMac();
  }

  receive(runs: readonly PenRun[], live: boolean, unsent: number) {
    this.line.push(...runs.map((run) => ({ run, live, time: live ? Date.now() : run.time })));
    this.line.sort((one, other) => one.run.num - other.run.num);
    this.unsent = unsent;
    this.last = Math.max(this.last, rowOf(this.line.at(-1)!.run)[1] - 1);
    this.goOn();
  }

  goOn() {
    const login = currentLogin();
    if (!login || !this.known || !this.isCurrent) return;
    const fresh: StrokeRecord[] = [];
    let taken = 0;
    for (const arrived of this.line) {
      const { run, live } = arrived;
      // What is still in the pen's memory may name the student whom this belongs to.
      if (live && this.unsent > 0) break;
      // What is stored comes again if the link broke before the pen heard of it, and tells nothing about what follows.
      if (lacking(this.known, ...rowOf(run)).length > 0) {
        const written = writtenBy(arrived);
        const decision = ownerOf(written, pageKeyOf(run.pi, run.pt), login.settings, login);
        if ('waitsFor' in decision) {
          askFor(decision, written, login);
          break;
        }
        fresh.push(...this.take(arrived, decision, login));
      }
      taken++;
    }
    clearTimeout(this.resting);
    this.resting = setTimeout(() => this.endNumber(login), restAfterNumber);
    if (taken === 0) return;
    written.emit(fresh);
    void this.keep(fresh, this.line.splice(0, taken));
  }

  /** Gives the run's new points. */
  private take({ run, live, time }: Arrived, { writer, owner, marked }: Ownership, login: Login): StrokeRecord[] {
    const { settings, account } = login;
    const key = pageKeyOf(run.pi, run.pt);
    const isOwnPen = writer === settings.loginUserId;
    if (live !== this.isLive) tell({ eventName: 'dataSyncMode', dataSyncMode: live ? 0 : 1 });
    this.isLive = live;
    login.mark(marked);
    login.beginToEmpty(run, writer, this.last);
    const whole: StrokeRecord = {
      ...run,
      ...inkOn(key, settings),
      ig: settings.ignorePages.has(key) ? 1 : 0,
      points: unpackPoints(run.points),
      owner,
      sent: 0,
      waiting: account,
    };
    const parts = unknownParts(whole, this.known!);
    this.known = withNumbers(this.known!, ...rowOf(run));
    for (const part of parts) {
      if (live) tellLive(part, writer, isOwnPen);
      if (isOwnPen && settings.discernPages.has(key)) login.numbers.take(part, time);
    }
    if (live) passOn(parts);
    return parts;
  }

  /** Of a number in which the link broke, the pen still has the rest. */
  private endNumber(login: Login) {
    if (this.isCurrent && this.unsent === 0) login.numbers.rested(this.mac);
  }

  private async keep(fresh: StrokeRecord[], taken: Arrived[]) {
    taken.forEach((arrived) => this.storing.add(arrived));
    // The same writing could be found to be another's if the pen sent it anew.
    const isStored = atLast(() => store(fresh).finally(sendSoon));
    allStored = Promise.all([allStored, isStored]);
    await isStored;
    taken.forEach((arrived) => this.storing.delete(arrived));
    sayToDesk({ do: 'stored', mac: this.mac, numbers: numbersOf(taken.map(({ run }) => rowOf(run))) });
    const held = [...this.storing, ...this.line];
    if (this.isCurrent) penHolds(held.reduce((sum, { run }) => sum + countPoints(run), this.unsent));
    tellProgressSoon();
  }
}

let intake: Intake | undefined;

/** Has the module take what pens write, for as long as it lives. */
export function takeWriting() {
  penConnected.on(({ mac, waiting, last }) => (intake = new Intake(mac, waiting, last)));
  deskSays.on((message) => {
    if (message.is === 'written' && intake && message.runs[0]?.mac === intake.mac)
      intake.receive(message.runs, message.live, message.waiting);
  });
  moreIsKnown.on(() => intake?.goOn());
  // The pen was that login's: it must not go on writing for the next.
  loginEnded.on(disconnect);
}
