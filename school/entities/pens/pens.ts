/*
 * Looks up smart pens and ties them to the student or teacher who writes with them. A pen's
 * holderId says who has it, and each change of holder here goes through givePen. Signed-in callers
 * bind and unbind for the owner that ownerIdOf gives, while the forced and grouped ways act for a
 * student named by the request or by a seat in the class. The handlers run their checks first and
 * change pens last, so a refused request leaves the holders as they were.
 */
import { halfName } from '@/domain/text/halfName';
import type { Caller, SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { SmartPen } from '../../records/pens';
import { ownerIdOf } from '../../rules/caller';
import { seatsIn } from '../../rules/classes/seats';
import { rollOf } from '../../rules/classes/studentReply';
import { givePen, pensOf } from '../../rules/pens/penHolders';
import { administers, needAdministrator, openClass } from '../../rules/rights';
import { administrator, needing, ofList, open, signedIn, teacher, type Endpoints } from '../endpoint';

/**
 * A holder is either a student or an account, and students are tried first. The result is
 * undefined when neither has the id.
 */
const holderName = ({ students, accounts }: Database, { holderId }: SmartPen) =>
  students.find(holderId)?.name ?? accounts.find(holderId)?.name;

function penRecord(db: Database, pen: SmartPen) {
  const { id, mac, name, penBoxId, groupNum, num, firmware, groupOrganId, holderId } = pen;
  const organ = db.organs.find(groupOrganId);
  return {
    id,
    mac,
    name,
    penBoxId,
    groupNum,
    num,
    firmware,
    bind: holderId !== undefined,
    userOrStudentName: holderName(db, pen),
    groupOrganDomain: organ && { id: organ.id, name: organ.name },
  };
}

const ownPens = (call: Caller) => pensOf(call.db, ownerIdOf(call));

function bindPen({ mac, name }: { mac: string; name: string }, call: SignedInCall) {
  const { db } = call;
  const writer = ownerIdOf(call);
  // Without an owner id there is nobody to give the pen to, so the caller is asked to choose a
  // student first.
  if (!writer) throw new Refusal('请先选择学生');
  const pen = db.pens.find(mac);
  if (!pen) throw new Refusal('当前智能笔后台未录入，请联系客服');
  // The present holder may bind the pen again, which then only changes its name. For anybody else
  // the message shows the holder's name as halfName leaves it.
  if (pen.holderId && pen.holderId !== writer) throw new Refusal(`当前智能笔已被${halfName(holderName(db, pen))}绑定`);
  pen.name = name;
  givePen(call, pen, writer);
}

/** The last digits of the account's number keep a passer-by from unbinding somebody's pen. */
function unbindOwnPen({ mac, mobile }: { mac: string; mobile: string }, call: SignedInCall) {
  // Searched among the caller's own pens, so an unknown pen and somebody else's get the same
  // refusal.
  const pen = ownPens(call).find((own) => own.mac === mac);
  if (!pen) throw forbidden();
  // Compared as text: for a number ending in 0042 only "0042" passes, not "42".
  if (call.account.mobile.slice(-4) !== mobile) throw new Refusal('手机号后四位不正确');
  givePen(call, pen, undefined);
}

/** What an administrator binds takes the place of the student's earlier pens. */
function giveOnlyPen(call: Caller, pen: SmartPen, studentId: string) {
  // The order matters: freeing after giving would take the new pen away again. A pen the student
  // holds already is freed by the loop and given back below.
  for (const former of pensOf(call.db, studentId)) givePen(call, former, undefined);
  givePen(call, pen, studentId);
}

interface ForcedBind {
  mac: string;
  userOrStudentId: string;
}

function forceBindPen({ mac, userOrStudentId }: ForcedBind, call: SignedInCall) {
  const { db } = call;
  const pen = db.pens.get(mac);
  // Two organs are tested, the pen's and the student's, and both before any pen changes hands.
  needAdministrator(call, pen.groupOrganId);
  needAdministrator(call, db.students.get(userOrStudentId).organId);
  giveOnlyPen(call, pen, userOrStudentId);
}

function unbindPens({ ids }: { ids: string[] }, call: SignedInCall) {
  // Finding, testing and freeing are separate passes. If the right is lacking for the third pen,
  // the first two haven't been freed yet.
  const pens = ids.map((id) => call.db.pens.get(id));
  for (const { groupOrganId } of pens) needAdministrator(call, groupOrganId);
  for (const pen of pens) givePen(call, pen, undefined);
}

interface GroupBind {
  groupNum: string;
  classId: string;
  groupOrganId?: string;
}

/** Pen n of the group goes to student number n. */
function bindGroup({ groupNum, classId, groupOrganId }: GroupBind, call: SignedInCall) {
  const { db } = call;
  const { organId } = openClass(call, classId);
  // The organ has to match as well as the group number. Without a groupOrganId the organ of the
  // class is taken.
  const group = db.pens.where((pen) => pen.groupNum === groupNum && pen.groupOrganId === (groupOrganId ?? organId));
  // Naming an organ other than the one of the class gives the same message as an unknown group
  // number.
  if (group.length === 0 || (groupOrganId && groupOrganId !== organId)) throw new Refusal('没有搜到该组号，请重新输入');
  const seats = seatsIn(db, classId);
  for (const pen of group) {
    // Compared as numbers, so student number "07" gets pen 7. A pen whose number nobody in the
    // class has is passed over.
    const seat = seats.find(({ studentNum }) => Number(studentNum) === pen.num);
    if (seat) giveOnlyPen(call, pen, seat.studentId);
  }
}

/** Asked before anybody has signed in, by whoever has the pens before them, or has guessed their addresses. */
const pensAtHand = open<{ mac?: string; ids?: string[] }>(({ mac, ids = [] }, { db }) =>
  db.pens
    .where(({ id }) => id === mac || ids.includes(id))
    .map((pen) => ({
      id: pen.id,
      mac: pen.mac,
      bind: pen.holderId !== undefined,
      userOrStudentName: halfName(holderName(db, pen)),
    })),
);
/**
 * The holder's name goes out in full here, and only pens of organs the caller administers are
 * matched. An empty mac is the end of every address, so it lists all of those.
 */
const pensByEnd = administrator<{ mac: string }>(({ mac }, call) =>
  call.db.pens
    .where((pen) => pen.mac.endsWith(mac) && administers(call, pen.groupOrganId))
    .map((pen) => penRecord(call.db, pen)),
);
/**
 * Comes to 17 characters. A shorter mac is taken for the end of an address.
 */
const wholeMac = 'AA:BB:CC:DD:EE:FF'.length;

interface PenSearch {
  mac?: string;
  penBoxId?: string;
  groupNum?: string;
}

export const pens: Endpoints = {
  '/qbms/smartPenRest/queryBindSmartPens': signedIn((_, call) => ownPens(call).map((pen) => penRecord(call.db, pen))),
  '/qbms/smartPenRest/getBoundSmartPen': signedIn((_, call) => {
    const [pen] = ownPens(call);
    return pen && penRecord(call.db, pen);
  }),
  '/qbms/smartPenUsingRest/havenSmartPenUsing': signedIn((_, call) => ownPens(call).length > 0),

  '/qbms/smartPenRest/querySmartPens': (body, call) => {
    // One path serves two questions, and the body decides before either handler has seen it.
    // "EE:FF" has 5 characters and goes to pensByEnd, which needs an administrator. A whole
    // address, or a body with ids and no mac, goes to pensAtHand.
    const { mac } = body as { mac?: string };
    return typeof mac === 'string' && mac.length < wholeMac ? pensByEnd(body, call) : pensAtHand(body, call);
  },
  '/qbms/smartPenRest/listSmartPens': administrator<PenSearch>(({ mac = '', penBoxId = '', groupNum }, call) =>
    call.db.pens
      .where((pen) => administers(call, pen.groupOrganId))
      .filter(
        (pen) => pen.mac.includes(mac) && pen.penBoxId.includes(penBoxId) && (!groupNum || pen.groupNum === groupNum),
      )
      .map((pen) => penRecord(call.db, pen)),
  ),
  '/qbms/smartPenRest/listStudentsSmartPenByClassId': teacher<{ classId: string }>(({ classId }, call) => {
    const { db } = call;
    openClass(call, classId);
    return rollOf(db, classId).map(({ id, name, studentNum }) => {
      // A student with several pens is shown with the first; one without any still gets a row,
      // with bind false.
      const [pen] = pensOf(db, id);
      return { userOrStudentId: id, userOrStudentName: name, studentNum, mac: pen?.mac, bind: pen !== undefined };
    });
  }),

  '/qbms/smartPenRest/bindSmartPen': signedIn(bindPen),
  '/qbms/smartPenRest/unbindSmartPen': signedIn(unbindOwnPen),
  '/qbms/smartPenRest/unbindSmartPen2': signedIn(unbindOwnPen),
  '/qbms/smartPenRest/forceBindSmartPen': teacher(forceBindPen),
  '/qbms/smartPenRest/unbindSmartPens': teacher(needing(['ids'], unbindPens)),
  '/qbms/smartPenRest/bindSmartPenToClass': teacher(bindGroup),
  '/qbms/smartPenRest/updateSmartPensInfo': signedIn<{ id: string; firmware: string }[]>(
    ofList((reports, call) => {
      for (const { id, firmware } of reports) {
        // A report on a pen the caller doesn't hold is skipped without an error, so the rest of
        // the list is still stored.
        const pen = ownPens(call).find((own) => own.id === id);
        if (pen) pen.firmware = firmware;
      }
    }),
  ),
};
