import {
  changedBy,
  isMarkingRunning,
  type ScreenDomain,
  type ScreenMessage,
  type ScreenStudent,
} from '@/domain/lessons/screen';
import type { Caller } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import type { Screen } from '../../records/classroom';
import { seatOf } from '../../rules/classes/seats';
import { emptyScreen, screenOf, screenReply } from '../../rules/lessons/screenReply';
import { attends, runningMarkings } from '../../rules/lessons/screens';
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

const numberOf = (text?: string) => Number(text) || undefined;

function domainOf(sent: Sent): ScreenDomain {
  const fields: ScreenDomain = { ids: sent.ids };
  for (const name of ['qbId', 'periodId', 'qbtId', 'classId'] as const)
    if (name in sent) fields[name] = sent[name] || null;
  for (const name of ['isQbOrQbr', 'qrType', 'startTime', 'endsStartTime'] as const)
    if (name in sent) fields[name] = numberOf(sent[name]);
  fields.screenStrokeDomains = sent.screenStrokeDomains?.map(
    ({ id = '', name, userType, showType, pageId, paperType }) => ({
      id,
      name,
      userType: numberOf(userType),
      showType: numberOf(showType),
      pageId: numberOf(pageId),
      paperType: paperType || undefined,
    }),
  );
  return fields;
}

/** Only what is new is asked about: a work that has been deleted since must not keep her from changing the rest. */
function needRights(caller: Caller, old: Screen, next: Screen) {
  const { db, account } = caller;
  if (idOfWorkMeant(next) && idOfWorkMeant(next) !== idOfWorkMeant(old)) openWork(caller, next);
  if (next.qbtId && next.qbtId !== old.qbtId) openWork(caller, { qbId: db.questions.get(next.qbtId).workId });
  const added = next.screenStrokeDomains.filter((entry) => !old.screenStrokeDomains.includes(entry));
  if (added.length > 0 || (next.classId && next.classId !== old.classId)) openClass(caller, next.classId ?? undefined);
  if (added.some(({ id }) => id !== account.id && !seatOf(db, next.classId, id))) throw forbidden();
}

const goesOn = (old: Screen, next: Screen) => isMarkingRunning(next) && next.classId === old.classId;

function echo({ db, school }: Caller, old: Screen, next: Screen) {
  const tellClass = ({ classId }: Screen, screen: Screen) =>
    school.sockets.sendTo((session) => attends(db, session, classId), { method, data: screenReply(screen) });
  school.sockets.sendTo(({ userId }) => userId === next.id, { method, data: screenReply(next) });
  const ofColleague = runningMarkings(db).findLast(({ classId }) => classId === old.classId);
  if (isMarkingRunning(old) && !goesOn(old, next)) tellClass(old, ofColleague ?? emptyScreen());
  if (isMarkingRunning(next)) tellClass(next, next);
}

const change =
  (method: ScreenMessage['method']): SocketMethod =>
  (frame, caller) => {
    const sent = frame.screenDomain as Sent | undefined;
    if (caller.session.realm !== 'teacher' || !sent) throw forbidden();
    const old = screenOf(caller);
    const next = changedBy({ ...old, changedAt: Date.now() }, { method, screenDomain: domainOf(sent) });
    if (!goesOn(old, next)) next.clearedPages = undefined;
    needRights(caller, old, next);
    echo(caller, old, caller.db.screens.add(next));
  };

export const screenSocket: Record<ScreenMessage['method'], SocketMethod> = {
  serveraddOwnScreenStudent: change('serveraddOwnScreenStudent'),
  serverdeleteOwnScreenStudents: change('serverdeleteOwnScreenStudents'),
};
