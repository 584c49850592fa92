/*
 * Handles the two socket messages by which a teacher puts students on her shared screen or takes
 * them off. Both run through the same steps and differ just in the function that works out the new
 * list of people. The stored screen is read, a changed copy is built from the frame, rights are
 * checked on the difference between the two, and then the copy is stored and sent to the sockets
 * concerned. A refusal is thrown before anything is stored or sent. Later steps compare old and
 * new, so the old record must stay untouched.
 */
import { screenPlaceholders, type ScreenDomain, type ScreenMessage, type ScreenStudent } from '@/domain/lessons/screen';
import type { Caller } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import type { Screen } from '../../records/classroom';
import { seatOf } from '../../rules/classes/seats';
import { emptyScreen, screenOf, screenReply } from '../../rules/lessons/screenReply';
import { attends, isMarkingRunning, runningMarkings } from '../../rules/lessons/screens';
import { openClass } from '../../rules/rights';
import { openWork } from '../../rules/works/access';
import { idOfWorkMeant } from '../../rules/works/whichWork';
import type { SocketMethod } from '../endpoint';

const method = 'clientqueryOwnMonitorScreenMsgs';

/** In a frame everything is a text. */
type Sent = Partial<Record<keyof Omit<ScreenDomain, 'screenStrokeDomains' | 'ids'>, string>> & {
  screenStrokeDomains?: Partial<Record<keyof ScreenStudent, string>>[];
  ids?: string[];
};

/**
 * Empty text, unreadable text and "0" all become undefined, so a zero can never be stored through
 * here.
 */
const numberOf = (text?: string) => Number(text) || undefined;

const entriesOf = (sent: Sent): ScreenStudent[] =>
  (sent.screenStrokeDomains ?? []).map(({ id = '', name, userType, showType, pageId, paperType }) => ({
    id,
    name,
    userType: numberOf(userType),
    showType: numberOf(showType),
    pageId: numberOf(pageId),
    paperType: paperType || undefined,
  }));

/** Who is on show after a message, of those who were. */
type PeopleAfter = (shown: ScreenStudent[], sent: Sent, isAnother: boolean) => ScreenStudent[];

/**
 * An entry sent again replaces the one with the same id but keeps its place: a and b on show, then
 * a and c sent, gives the new a, b, c.
 */
const afterAddition: PeopleAfter = (shown, sent, isAnother) => {
  const added = entriesOf(sent);
  // Another server may leave them there, unless the screen is stopped: only then no class is named.
  if (added.length === 0) return isAnother && 'classId' in sent ? shown : [];
  const people = new Map(shown.map((entry) => [entry.id, entry]));
  for (const entry of added) people.set(entry.id, entry);
  return [...people.values()];
};

/**
 * The entries that stay are the same objects as before, so needRights sees nobody added. A frame
 * without ids removes nobody.
 */
const afterRemoval: PeopleAfter = (shown, { ids = [] }) => shown.filter(({ id }) => !ids.includes(id));

function screenAfter(old: Screen, sent: Sent, peopleAfter: PeopleAfter, isAnother: boolean): Screen {
  // A copy, because needRights, goesOn and echo still compare the old record with this one.
  const next = { ...old, changedAt: Date.now() };
  // A field missing from the frame keeps its old value, while one sent empty is cleared; hence the
  // test with "in" and not on the value.
  for (const name of ['isQbOrQbr', 'qrType'] as const) if (name in sent) next[name] = numberOf(sent[name]);
  for (const name of ['qbId', 'periodId', 'qbtId', 'classId'] as const)
    if (name in sent) next[name] = sent[name] === screenPlaceholders[name] ? null : sent[name] || null;
  // Members of one class never stay on under another's name, nor those of a marking in a lecture.
  const stayOn = next.classId === old.classId && next.isQbOrQbr === old.isQbOrQbr;
  const shown = stayOn ? old.screenStrokeDomains : [];
  return { ...next, screenStrokeDomains: peopleAfter(shown, sent, isAnother) };
}

/** Only what is new is asked about: a work that has been deleted since must not keep her from changing the rest. */
function needRights(caller: Caller, old: Screen, next: Screen) {
  const { db, account } = caller;
  // Both sides are reduced to the work they mean, so a change of keys that still leads to the same
  // work asks for no right.
  if (idOfWorkMeant(next) && idOfWorkMeant(next) !== idOfWorkMeant(old)) openWork(caller, next);
  if (next.qbtId && next.qbtId !== old.qbtId) openWork(caller, { qbId: db.questions.get(next.qbtId).workId });
  // Compared by object, not by id: an entry sent again is a new object and is checked like a
  // newcomer.
  const added = next.screenStrokeDomains.filter((entry) => !old.screenStrokeDomains.includes(entry));
  if (added.length > 0 || (next.classId && next.classId !== old.classId)) openClass(caller, next.classId ?? undefined);
  // The teacher may show herself without a seat; anybody else needs one in the class of the new
  // screen.
  if (added.some(({ id }) => id !== account.id && !seatOf(db, next.classId, id))) throw forbidden();
}

/**
 * True while a marking runs on in the class it was in before. Otherwise the cleared pages are
 * dropped and the old class is told that it is over.
 */
const goesOn = (old: Screen, next: Screen) => isMarkingRunning(next) && next.classId === old.classId;

/**
 * Runs after the new screen has been stored, so runningMarkings looks at the state after the
 * change.
 */
function echo({ db, school }: Caller, old: Screen, next: Screen) {
  const tellClass = ({ classId }: Screen, screen: Screen) =>
    school.sockets.sendTo((session) => attends(db, session, classId), { method, data: screenReply(screen) });
  // Goes to each session of the screen's owner, without leaving out the one that sent the frame.
  school.sockets.sendTo(({ userId }) => userId === next.id, { method, data: screenReply(next) });
  const ofColleague = runningMarkings(db).findLast(({ classId }) => classId === old.classId);
  // The class that is left falls back to the last marking still running there, or to an empty
  // screen if there is none.
  if (isMarkingRunning(old) && !goesOn(old, next)) tellClass(old, ofColleague ?? emptyScreen());
  if (isMarkingRunning(next)) tellClass(next, next);
}

const change =
  (peopleAfter: PeopleAfter): SocketMethod =>
  (frame, caller) => {
    const sent = frame.screenDomain as Sent | undefined;
    if (caller.session.realm !== 'teacher' || !sent) throw forbidden();
    const old = screenOf(caller);
    const next = screenAfter(old, sent, peopleAfter, caller.school.isAnother);
    // Has to come before the record is added, or the pages cleared in the last marking would be
    // stored with the next.
    if (!goesOn(old, next)) next.clearedPages = undefined;
    needRights(caller, old, next);
    echo(caller, old, caller.db.screens.add(next));
  };

export const screenSocket: Record<ScreenMessage['method'], SocketMethod> = {
  serveraddOwnScreenStudent: change(afterAddition),
  serverdeleteOwnScreenStudents: change(afterRemoval),
};
