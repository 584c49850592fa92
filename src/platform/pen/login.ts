import {
  beginMarking,
  markedAt,
  nothingMarked,
  type EmptiedPen,
  type Marked,
  type Owners,
  type WritingState,
  type Written,
} from '@/domain/pens/owner';
import { tell } from './events';
import { WrittenNumbers } from './link/writtenNumbers';
import { Pause } from './school/pause';
import { Signal } from './signal';

/** What the app last said by `setOtherData`; kept in memory only. */
export interface AppSettings extends Owners {
  /** Where writing is uploaded to, and with which token. */
  url: string;
  token: string;
  tkPages: Readonly<Record<string, number>>;
  fcPages: Readonly<Record<string, number>>;
}

/** Told when a login begins, and when something has become known on which the owner of a point depends. */
export const moreIsKnown = new Signal<void>();
export const loginEnded = new Signal<void>();

/**
 * All that belongs to one account with one writer. Every login, logout and switch of school or child replaces it whole;
 * whatever answers late holds on to its own, and so can't touch the next.
 */
export class Login implements WritingState {
  marked = nothingMarked;
  readonly emptied = new Map<string, EmptiedPen>();
  readonly numbers = new WrittenNumbers(() => moreIsKnown.emit());
  readonly pause = new Pause();
  /** The uploads that are under way. */
  sending?: { ended: Promise<void>; isAskedAgain: boolean };
  /** What waits for the class, for which the app has been asked. */
  private waiting?: Written;

  constructor(
    readonly account: string,
    public settings: AppSettings,
  ) {}

  get isNumberUnread() {
    return this.numbers.isUnread;
  }

  /** The writing that the app is asked about: in a pen's memory it may lie for hours. */
  private get inQuestion(): Written {
    return this.numbers.reading ?? this.waiting ?? { mac: '', num: 0, end: 0, time: Date.now() };
  }
  private get markedThen() {
    return markedAt(this.inQuestion, this.marked, this.settings);
  }

  /** After a point of theirs: all that the pen holds by now, up to the number `last`, is the writer's, too. */
  beginToEmpty({ mac, num }: Pick<Written, 'mac' | 'num'>, writer: string, last: number) {
    if (num > (this.emptied.get(mac)?.last ?? -1)) this.emptied.set(mac, { writer, last });
  }

  /** The app hears of each change of student: "1" stands for the user. */
  mark(next: Marked) {
    if (next.studentId !== this.marked.studentId) tell({ eventName: 'correctStuId', stuId: next.studentId ?? '1' });
    this.marked = next;
  }

  startCorrecting(studentId: string) {
    this.marked = beginMarking(this.inQuestion, this.marked, { studentId, classId: this.markedThen.classId });
    tell({ eventName: 'correctStuId', stuId: studentId });
  }

  get classId() {
    return this.markedThen.classId ?? '';
  }

  askForClass(classIds: string[], written: Written) {
    const asked = this.waiting;
    this.waiting = written;
    if (asked?.mac === written.mac && asked.num === written.num) return;
    tell({ eventName: 'chooseClassId', classIds, time: written.time });
  }

  chooseClass(classId: string) {
    const then = this.markedThen;
    const isGoingOn = then !== nothingMarked;
    this.mark(
      isGoingOn
        ? { ...then, classId, lastPoint: this.inQuestion.time }
        : beginMarking(this.inQuestion, this.marked, { classId }),
    );
    this.waiting = undefined;
    moreIsKnown.emit();
  }
}

/** Unknown until the app has spoken. */
let account: string | undefined;
let login: Login | undefined;

/** Absent while nobody is signed in or the settings are incomplete: the pens keep what they write until then. */
export const currentLogin = () => login;
export const currentAccount = () => account;

function endLogin() {
  if (!login) return;
  login.numbers.forget();
  login = undefined;
  loginEnded.emit();
}

export function setAccount(next: string) {
  if (next !== account) endLogin();
  account = next;
}

/** A renewed token or new page lists forget nothing. */
export function setSettings(settings: AppSettings) {
  const { token, loginUserId } = settings;
  if (!token || loginUserId !== login?.settings.loginUserId) endLogin();
  if (!account || !token || !loginUserId) return;
  login ??= new Login(account, settings);
  login.settings = settings;
  moreIsKnown.emit();
}
