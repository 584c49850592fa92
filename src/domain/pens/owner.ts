/** What tells whose writing a point is. Pages are named by their keys, pens by their MAC addresses. */
export interface Owners {
  /** Whoever is signed in. */
  loginUserId: string;
  /** Who writes with which pen. */
  macData: Readonly<Record<string, string>>;
  /** The student whose page it is, also where that depends on the class. */
  studentPages: Readonly<Record<string, string>>;
  classPages: Readonly<Record<string, Record<string, string>>>;
  /** A touch there ends the marking. */
  ownPages: ReadonlySet<string>;
  /** Student numbers are written there. */
  discernPages: ReadonlySet<string>;
  /** All pages of the pen's own functions. */
  ignorePages: ReadonlySet<string>;
  /** Milliseconds without writing after which a marking has ended. */
  stuTimeOut: number;
}

/** Points that a pen wrote one after the other, by its running numbers. */
export interface Written {
  mac: string;
  /** Number of the first point, and the one after the last. */
  num: number;
  end: number;
  time: number;
}

/** What a teacher marks on paper. It ends as a whole. */
export interface Marked {
  /** Whose answers they are. */
  studentId?: string;
  /** Of the notebooks that several classes use, those of this one. */
  classId?: string;
  /** When the student or class was named: only what follows is theirs. */
  since: number;
  /** When the pen last wrote for a student. */
  lastPoint: number;
  /** The pens that have written since, each with the number that its next point has unless another device takes some. */
  pens: Readonly<Record<string, number>>;
  /** The marking of another pen, which began after this one out of a pen's memory: that pen goes on with it. */
  later?: Marked;
}
export const nothingMarked: Marked = { since: 0, lastPoint: 0, pens: {} };

/** Milliseconds by which the clocks of two pens may differ. */
const clockDifference = 5000;

/** A pen that has a part in the marking tells by its numbers what follows, whatever the clocks say; others by the time. */
const isBefore = ({ mac, time }: Written, { pens, since }: Marked) =>
  pens[mac] === undefined && time < since - clockDifference;

/** What is left of a marking for that writing, which may come out of a pen's memory much later. */
export function markedAt(written: Written, marked: Marked, owners: Pick<Owners, 'stuTimeOut'>): Marked {
  const { mac, num, time } = written;
  const { later, lastPoint } = marked;
  const next = marked.pens[mac];
  if (next === undefined && later && !isBefore(written, later)) return markedAt(written, later, owners);
  // Another device has taken writing of this pen in between, and may have marked somebody else.
  const isInterrupted = next !== undefined && num > next;
  const isOver = isInterrupted || Math.abs(time - lastPoint) > owners.stuTimeOut;
  return isOver || isBefore(written, marked) ? nothingMarked : marked;
}

/** That writing names a student or a class. */
export const beginMarking = (
  written: Written,
  former: Marked,
  named: Pick<Marked, 'studentId' | 'classId'>,
): Marked => ({
  ...named,
  since: written.time,
  lastPoint: written.time,
  pens: { [written.mac]: written.end },
  later: [former, former.later].find((marked) => marked && isBefore(written, marked)),
});

/** Whoever gets the pen while it is being emptied has written nothing of what it held before. */
export interface EmptiedPen {
  writer: string;
  /** Number of the last point that it held. */
  last: number;
}

/** What the writing itself has brought about so far. */
export interface WritingState {
  marked: Marked;
  /** A student number was written that has neither been read nor failed. */
  isNumberUnread: boolean;
  /** The pens that are being emptied. */
  emptied: ReadonlyMap<string, EmptiedPen>;
}

export interface Ownership {
  /** Whose pen it is, and whose writing. */
  writer: string;
  owner: string;
  /** What is marked from this point on. */
  marked: Marked;
}
export type Undecided = { waitsFor: 'holder' | 'number' } | { waitsFor: 'class'; classIds: string[] };

/**
 * Whose writing a point is, or what has to be known first. What the user's own pen writes belongs to the marked student,
 * who is named by a written number or by a page printed for them; other pens always write for their holders, and one
 * whose holder isn't known writes for nobody.
 */
export function ownerOf(written: Written, key: string, owners: Owners, state: WritingState): Ownership | Undecided {
  const { mac, num, end, time } = written;
  const emptied = state.emptied.get(mac);
  const writer = emptied && num <= emptied.last ? emptied.writer : owners.macData[mac];
  if (!writer) return { waitsFor: 'holder' };
  const own = { writer, owner: writer, marked: state.marked };
  if (writer !== owners.loginUserId) return own;

  const marking = markedAt(written, state.marked, owners);
  const followed = (marked: Marked): Marked => ({ ...marked, pens: { ...marked.pens, [mac]: end } });
  // What was written before the marking leaves it be.
  const goOn = (marked: Marked) => (isBefore(written, state.marked) ? own : { ...own, marked: followed(marked) });
  if (owners.discernPages.has(key)) return goOn(marking);
  if (state.isNumberUnread) return { waitsFor: 'number' };
  if (owners.ownPages.has(key)) return goOn(nothingMarked);
  if (owners.ignorePages.has(key)) return goOn(marking);

  const { studentId, classId = '' } = marking;
  const byClass = owners.classPages[key] ?? {};
  const classIds = Object.keys(byClass);
  const onPage = owners.studentPages[key] ?? byClass[classIds.length === 1 ? classIds[0]! : classId];
  if (!onPage && classIds.length > 0) return { waitsFor: 'class', classIds };

  const owner = onPage ?? studentId ?? writer;
  if (owner === writer) return goOn({ ...marking, studentId: undefined });
  if (owner === studentId) return { writer, owner, marked: { ...followed(marking), lastPoint: time } };
  return { writer, owner, marked: beginMarking(written, state.marked, { studentId: owner, classId }) };
}
