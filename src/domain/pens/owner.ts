/** What tells whose writing a point is. Pages are named by their keys, pens by their MAC addresses. */
export interface Owners {
  /** Who writes with a pen that belongs to nobody else. */
  loginUserId: string;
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
  /** Milliseconds without writing after which the marked student is forgotten. */
  stuTimeOut: number;
}

/** The student whose answers a teacher marks on paper, and when the pen last wrote for them. */
export interface Marked {
  studentId: string;
  lastPoint: number;
}

export interface Marking {
  marked?: Marked;
  /** "" while none is chosen. */
  classId: string;
  /** A student number was written that has neither been read nor failed. */
  isNumberUnread: boolean;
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
  /** Who is marked from this point on. */
  marked?: Marked;
}
export type Undecided = { waitsFor: 'number' } | { waitsFor: 'class'; classIds: string[] };

/**
 * Whose writing a point is, or what has to be known first. What the user's own pen writes belongs to the marked student,
 * who is named by a written number or by a page printed for them; other pens always write for their holders.
 */
export function ownerOf({ mac, key, time }: WrittenPoint, owners: Owners, marking: Marking): Ownership | Undecided {
  const writer = owners.macData[mac] ?? owners.loginUserId;
  const own = { writer, owner: writer, marked: marking.marked };
  if (writer !== owners.loginUserId || owners.discernPages.has(key)) return own;
  if (marking.isNumberUnread) return { waitsFor: 'number' };
  if (owners.ownPages.has(key)) return { ...own, marked: undefined };
  if (owners.ignorePages.has(key)) return own;

  const byClass = owners.classPages[key] ?? {};
  const classIds = Object.keys(byClass);
  const onPage = owners.studentPages[key] ?? byClass[classIds.length === 1 ? classIds[0]! : marking.classId];
  if (!onPage && classIds.length > 0) return { waitsFor: 'class', classIds };

  const { marked } = marking;
  const isStillMarked = marked && time - marked.lastPoint <= owners.stuTimeOut;
  const owner = onPage ?? (isStillMarked ? marked.studentId : writer);
  return { writer, owner, marked: owner === writer ? undefined : { studentId: owner, lastPoint: time } };
}
