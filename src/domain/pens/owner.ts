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

/** What a teacher marks on paper. It ends as a whole. */
export interface Marked {
  /** Whose answers they are. */
  studentId?: string;
  /** Of the notebooks that several classes use, those of this one. */
  classId?: string;
  /** When the pen last wrote for a student. */
  lastPoint: number;
}
export const nothingMarked: Marked = { lastPoint: 0 };

/** What is left of a marking for writing of that time, which may come out of a pen's memory much later. */
export const markedAt = (time: number, marked: Marked, { stuTimeOut }: Pick<Owners, 'stuTimeOut'>): Marked =>
  Math.abs(time - marked.lastPoint) <= stuTimeOut ? marked : nothingMarked;

/** Whoever gets the pen while it is being emptied has written nothing of what it held before. */
export interface EmptiedPen {
  writer: string;
  /** When it began. */
  since: number;
}

/** What the writing itself has brought about so far. */
export interface WritingState {
  marked: Marked;
  /** A student number was written that has neither been read nor failed. */
  isNumberUnread: boolean;
  /** The pens that are being emptied. */
  emptied: ReadonlyMap<string, EmptiedPen>;
}

export interface WrittenPoint {
  mac: string;
  key: string;
  time: number;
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
export function ownerOf(point: WrittenPoint, owners: Owners, state: WritingState): Ownership | Undecided {
  const { mac, key, time } = point;
  const emptied = state.emptied.get(mac);
  const writer = emptied && time <= emptied.since ? emptied.writer : owners.macData[mac];
  if (!writer) return { waitsFor: 'holder' };
  const own = { writer, owner: writer, marked: state.marked };
  if (writer !== owners.loginUserId || owners.discernPages.has(key)) return own;
  if (state.isNumberUnread) return { waitsFor: 'number' };
  if (owners.ownPages.has(key)) return { ...own, marked: nothingMarked };
  if (owners.ignorePages.has(key)) return own;

  const { studentId, classId = '', lastPoint } = markedAt(time, state.marked, owners);
  const byClass = owners.classPages[key] ?? {};
  const classIds = Object.keys(byClass);
  const onPage = owners.studentPages[key] ?? byClass[classIds.length === 1 ? classIds[0]! : classId];
  if (!onPage && classIds.length > 0) return { waitsFor: 'class', classIds };

  const owner = onPage ?? studentId ?? writer;
  if (owner === writer) return { ...own, marked: { classId, lastPoint } };
  return { writer, owner, marked: { studentId: owner, classId, lastPoint: time } };
}
