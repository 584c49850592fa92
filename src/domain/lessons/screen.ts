import { idsOf, UserType, type Named } from '@/domain/account/user';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import type { MaskPageDomain } from '@/domain/pens/maskPage';

/** Someone whose pen work is cast on the teacher's shared screen. */
export interface ScreenStudent {
  id: string;
  name?: string;
  /** 2 teacher, 4 student. */
  userType?: number;
  /** In face-to-face marking: 1 the main student, 2 a second one, 3 listed but not shown. */
  showType?: number;
  /** The page on which the main student is shown. */
  pageId?: number;
  paperType?: string;
}

/** What a teacher's shared screen shows; the server keeps one such record a teacher. */
export interface ScreenDomain {
  qbId?: string | null;
  periodId?: string | null;
  qbtId?: string | null;
  classId?: string | null;
  /** 1 a lesson of a teaching aid, 2 an own work, 3 face-to-face marking. */
  isQbOrQbr?: number;
  /** 1 homework, 2 exam, 3 handout. */
  qrType?: number;
  screenStrokeDomains?: ScreenStudent[];
  /** When the face-to-face marking began, which tells it from others. */
  startTime?: number;
  /** Of a message: the marking that it ends. It leaves one that was begun since. */
  endsStartTime?: number;
  /** Students to take off the screen. */
  ids?: string[];
  organClass?: { id: string; name: string; headTeacher?: { name: string } };
  course?: { name: string };
}

/** Ids that stand for none in records of the server. */
export const screenPlaceholders = {
  qbId: '77777777777777777',
  periodId: '88888888888888888',
  qbtId: '99999999999999999',
  classId: '66666666666666666',
};

export function withoutPlaceholders(screen: ScreenDomain): ScreenDomain {
  const copy = { ...screen };
  for (const field of Object.keys(screenPlaceholders) as (keyof typeof screenPlaceholders)[]) {
    // Null and not absent: none takes the place of an earlier id, and is sent as an empty value.
    if (copy[field] === screenPlaceholders[field]) copy[field] = null;
  }
  return copy;
}

export const ShowType = { main: 1, second: 2, hidden: 3 };
export const mostSecondStudents = 2;
const faceToFace = 3;

export const isMarkingRunning = ({ isQbOrQbr, screenStrokeDomains = [] }: ScreenDomain) =>
  isQbOrQbr === faceToFace && screenStrokeDomains.some(({ showType }) => showType);

/** Whether the record shows the marking that was begun so. Not every school keeps when that was. */
export const isMarkingOf = (record: ScreenDomain, { classId, startTime }: ScreenDomain) =>
  isMarkingRunning(record) && record.classId === classId && (record.startTime ?? startTime) === startTime;

const showOf = ({ screenStrokeDomains = [], ...record }: ScreenDomain) => {
  const { qbId, periodId, qbtId, classId, isQbOrQbr, startTime } = withoutPlaceholders(record);
  const people = screenStrokeDomains.map(({ id, showType }) => [id, showType]);
  return JSON.stringify([[qbId, periodId, qbtId, classId, isQbOrQbr, startTime].map((field) => field ?? null), people]);
};

/** Whether both show the same people and question. The page doesn't count: it follows a pen without anybody's choice. */
export const isSameShow = (one: ScreenDomain, other: ScreenDomain) => showOf(one) === showOf(other);

export const placesOf = (entries: ScreenStudent[] = []) => ({
  mainStudent: entries.find(({ showType }) => showType === ShowType.main),
  secondStudents: entries.filter(({ showType }) => showType === ShowType.second),
});

/** A row of a class's list: the teacher first, then the students. */
export interface ScreenMember extends Pick<ScreenStudent, 'id' | 'userType'> {
  name: string;
  studentNum?: string;
}

type ShownPage = Pick<ScreenStudent, 'pageId' | 'paperType'>;

export interface RecentPage {
  pageId: number;
  paperType: string;
  paperTypeInt: number;
  userType: number;
  studentId: string;
  maskPageDomain: MaskPageDomain;
}

export const isSamePage = (one: ShownPage, other?: ShownPage) =>
  one.pageId === other?.pageId && one.paperType === other?.paperType;

const pageMapKey = (studentId: string, paperType?: string) => `${studentId}_${paperType}`;

/** Each writer's latest page of that paper type; `recent` has one list a writer. */
export const pageMapOf = (recent: RecentPage[][], paperType?: string): Record<string, number> =>
  Object.fromEntries(
    recent.flatMap((rows) => {
      const row = rows.find((page) => page.paperType === paperType);
      return row ? [[pageMapKey(row.studentId, paperType), row.pageId]] : [];
    }),
  );

/** Whose writing is on show, and on which page: classmates share page ids, so a page means nothing without its writer. */
export function pagesOnShow(
  mainId: string,
  page: MaskPageDomain,
  seconds: ScreenStudent[],
  pageMap: Record<string, number>,
) {
  const overlaid = seconds.flatMap(({ id: writerId }) => {
    const pageId = pageMap[pageMapKey(writerId, page.paperType)];
    return pageId ? { writerId, page: { ...page, pageId } } : [];
  });
  return [{ writerId: mainId, page }, ...overlaid];
}

/** The pens of those who are cast; when none of them has one, those of the whole class. */
export function pensToCollect(
  cast: ScreenStudent[],
  penOfWriter: ReadonlyMap<string, string>,
  classPens: { mac?: string | null }[],
): string[] {
  const ofCast = cast.flatMap(({ id }) => penOfWriter.get(id) ?? []);
  return ofCast.length > 0 ? ofCast : classPens.flatMap(({ mac }) => mac || []);
}

export type ScreenMessage = {
  method: 'serveraddOwnScreenStudent' | 'serverdeleteOwnScreenStudents';
  screenDomain: ScreenDomain;
};

const add = (record: ScreenDomain, screenStrokeDomains: ScreenStudent[] = []): ScreenMessage => ({
  method: 'serveraddOwnScreenStudent',
  screenDomain: { ...record, screenStrokeDomains },
});

const remove = (record: ScreenDomain, ids: string[]): ScreenMessage => ({
  method: 'serverdeleteOwnScreenStudents',
  screenDomain: { ...record, ids, screenStrokeDomains: [] },
});

/** Whether what was on show before makes no difference. Else the message only adds a student, or takes some off. */
export const saysAll = ({ method, screenDomain: { screenStrokeDomains = [] } }: ScreenMessage) =>
  method === 'serveraddOwnScreenStudent' && screenStrokeDomains.every(({ showType }) => showType);

const lectureOf = ({ qbId, qbtId, periodId }: ScreenDomain) => ({
  qbId: qbId ?? screenPlaceholders.qbId,
  qbtId: qbtId ?? screenPlaceholders.qbtId,
  periodId: periodId ?? screenPlaceholders.periodId,
});
const noLecture = lectureOf({});

const rosterOf = (members: ScreenMember[], mainId?: string, secondIds: string[] = [], page?: ShownPage) =>
  members.map(({ id, name }, place) => ({
    id,
    name,
    userType: place === 0 ? UserType.teacher : UserType.student,
    showType: id === mainId ? ShowType.main : secondIds.includes(id) ? ShowType.second : ShowType.hidden,
    pageId: page?.pageId,
    paperType: page?.paperType,
  }));

/** A lecture goes on where it was left, but not in a class that its teacher has lost, nor in one of another school. */
export const classOnShow = (classes: Named[], { classId }: ScreenDomain) =>
  (classes.find(({ id }) => id === classId) ?? classes[0])?.id ?? classId ?? undefined;

/** The messages of same-screen lecturing; `classId` is the class on show. */
export const lecturing = {
  showQuestion: (live: ScreenDomain, classId: string | undefined, qbtId: string) => add({ ...live, qbtId, classId }),
  showClass: (live: ScreenDomain, classId: string) => add({ ...live, classId }),
  cast: (live: ScreenDomain, classId: string | undefined, student: ScreenStudent) =>
    add({ ...live, classId }, [student]),
  takeOff: (live: ScreenDomain, classId: string | undefined, students = live.screenStrokeDomains) =>
    remove({ ...live, classId }, idsOf(students)),
};

/** The messages of the board; `base` is the record as it was when the chooser was set up. */
export const casting = {
  cast: (base: ScreenDomain, { classId, studentId, userType, studentName }: ClassStudentWithTeacher) =>
    add({ ...base, ...lectureOf(base), classId }, [{ id: studentId, userType, name: studentName }]),
  takeOthersOff(base: ScreenDomain, live: ScreenDomain, keptId: string) {
    const ids = idsOf(live.screenStrokeDomains).filter((id) => id !== keptId);
    return ids.length > 0 ? remove({ ...live, ...lectureOf(base) }, ids) : undefined;
  },
};

const endOf = (live: ScreenDomain) => (isMarkingRunning(live) ? { endsStartTime: live.startTime } : {});

/** The messages of face-to-face marking. */
export const marking = {
  start: (classId: string, members: ScreenMember[]) =>
    add({ ...noLecture, classId, isQbOrQbr: faceToFace, startTime: Date.now() }, rosterOf(members, members[0]?.id)),
  /** A new main member begins without a page. */
  seat(live: ScreenDomain, members: ScreenMember[], mainId: string | undefined, secondIds: string[]) {
    const { mainStudent } = placesOf(live.screenStrokeDomains);
    return add(live, rosterOf(members, mainId, secondIds, mainStudent?.id === mainId ? mainStudent : undefined));
  },
  turnTo: (live: ScreenDomain, { pageId, paperType }: ShownPage) =>
    add(
      live,
      live.screenStrokeDomains?.map((entry) => ({
        ...entry,
        ...(entry.showType === ShowType.main ? { pageId, paperType } : { pageId: undefined, paperType: undefined }),
      })),
    ),
  end: (live: ScreenDomain, members: ScreenMember[]) =>
    remove({ ...live, ...noLecture, ...endOf(live) }, idsOf(members)),
  stopScreen: (live: ScreenDomain) => add({ ...noLecture, ...endOf(live) }),
};
