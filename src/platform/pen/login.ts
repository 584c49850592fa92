import {
  markedAt,
  nothingMarked,
  type EmptiedPen,
  type Marked,
  type Owners,
  type WritingState,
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
  /** The app shows the question for the class; the writing that waits for it is of that time. */
  private waitingSince?: number;

  constructor(
    readonly account: string,
    public settings: AppSettings,
  ) {}

  get isNumberUnread() {
    return this.numbers.isUnread;
  }

  /** When that was written which the app is asked about: in a pen's memory it may lie for hours. */
  private get timeInQuestion() {
    return this.numbers.timeOfReading ?? this.waitingSince ?? Date.now();
  }
  private get markedThen() {
    return markedAt(this.timeInQuestion, this.marked, this.settings);
  }

  /** After a point of theirs: all that the pen holds by now is the writer's, too. */
  beginToEmpty(mac: string, writer: string, time: number) {
    if (time > (this.emptied.get(mac)?.since ?? 0)) this.emptied.set(mac, { writer, since: Date.now() });
  }

  /** The app hears of each change of student: "1" stands for the user. */
  mark(next: Marked) {
    if (next.studentId !== this.marked.studentId) tell({ eventName: 'correctStuId', stuId: next.studentId ?? '1' });
    this.marked = next;
  }

  startCorrecting(studentId: string) {
    this.marked = { ...this.markedThen, studentId, lastPoint: this.timeInQuestion };
    tell({ eventName: 'correctStuId', stuId: studentId });
  }

  get classId() {
    return this.markedThen.classId ?? '';
  }

  askForClass(classIds: string[], time: number) {
    if (this.waitingSince === undefined) tell({ eventName: 'chooseClassId', classIds });
    this.waitingSince = time;
  }

  chooseClass(classId: string) {
    this.marked = { ...this.markedThen, classId, lastPoint: this.timeInQuestion };
    this.waitingSince = undefined;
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
