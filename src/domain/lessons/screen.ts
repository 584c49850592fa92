import { idsOf, UserType, type Named } from '@/domain/account/user';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { withoutNulls } from '@/domain/text/parse';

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

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const counted = ['isQbOrQbr', 'qrType', 'userType', 'showType', 'pageId'];

/** A school may keep the texts of the frames that it gets, in which null is empty. */
const toldFields = (record: object) =>
  Object.fromEntries(
    Object.entries(record).map(([name, value]) => [
      name,
      counted.includes(name) ? Number(value) || null : value || null,
    ]),
  );

/**
 * The record as a school tells it. It changes what the app has: null clears a field there, and an absent one keeps it. Of who
 * is on show nothing is kept. What is no record tells nothing.
 */
export function toldScreen(data: unknown): unknown {
  if (!isRecord(data)) return null;
  const { screenStrokeDomains: people } = data;
  const screenStrokeDomains = Array.isArray(people)
    ? people.filter(isRecord).map((entry) => withoutNulls(toldFields(entry)))
    : [];
  return { ...toldFields(data), screenStrokeDomains };
}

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
  (isQbOrQbr ?? faceToFace) === faceToFace && screenStrokeDomains.some(({ showType }) => showType);

const showFields = ['qbId', 'periodId', 'qbtId', 'classId', 'isQbOrQbr'] as const;

/** What one of them doesn't name makes no difference: a school need not tell all of it. */
const isAlike = (one: ScreenDomain, other: ScreenDomain) => (field: (typeof showFields)[number]) =>
  one[field] === undefined || other[field] === undefined || (one[field] || '') === (other[field] || '');

/** Also a record that names no class: not every school tells it. */
export const isOfClass = (record: ScreenDomain, classId?: string | null) => (record.classId || classId) === classId;

/** Whether a marking runs in that class, whoever is on the screen by now. */
export const isMarkingOf = (record: ScreenDomain, classId?: string | null) =>
  isMarkingRunning(record) && isOfClass(record, classId);

const placesInWords = ({ screenStrokeDomains = [] }: ScreenDomain) =>
  screenStrokeDomains
    .map(({ id, showType }) => `${id} ${showType ?? ''}`)
    .sort()
    .join();

/** Whether both show the same people and question. The page doesn't count: it follows a pen without anybody's choice. */
export const isSameShow = (one: ScreenDomain, other: ScreenDomain) =>
  placesInWords(one) === placesInWords(other) &&
  showFields.every(isAlike(withoutPlaceholders(one), withoutPlaceholders(other)));

/**
 * Whether the record shows what was chosen. Of the people in the `earlier` records a school may keep those on show whom the
 * choice doesn't name.
 */
export function isAnswerTo(choice: ScreenDomain, record: ScreenDomain, earlier: ScreenDomain[]) {
  const named = idsOf(choice.screenStrokeDomains);
  const mayStay = earlier.flatMap((each) => idsOf(each.screenStrokeDomains)).filter((id) => !named.includes(id));
  const people = record.screenStrokeDomains?.filter(({ id }) => !mayStay.includes(id));
  return isSameShow(choice, { ...record, screenStrokeDomains: people });
}

export const placesOf = (entries: ScreenStudent[] = []) => ({
  mainStudent: entries.find(({ showType }) => showType === ShowType.main),
  secondStudents: entries.filter(({ showType }) => showType === ShowType.second),
});

/** Ids of the members on the main and the second screen. */
export interface Places {
  mainId?: string;
  secondIds: string[];
}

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

/** Each page on show once, with all who write on it. */
export const writersByPage = (onShow: ReturnType<typeof pagesOnShow>, members: ScreenStudent[]) =>
  [...new Map(onShow.map(({ page }) => [page.pageId, page])).values()].map((page) => {
    const writerIds = onShow.filter((shown) => shown.page.pageId === page.pageId).map(({ writerId }) => writerId);
    const writers = members.filter(({ id }) => writerIds.includes(id));
    return { pages: [page], writers: writers.map(({ id, name = '' }) => ({ id, name })) };
  });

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

/** Nobody added means nobody shown. */
const withAdded = (kept: ScreenStudent[], added: ScreenStudent[]) =>
  added.length > 0 ? [...new Map([...kept, ...added].map((entry) => [entry.id, entry])).values()] : [];

/** What a message makes of the record. */
export function changedBy<Kept extends ScreenDomain>(record: Kept, { method, screenDomain }: ScreenMessage) {
  const { screenStrokeDomains: added = [], ids = [], ...fields } = withoutPlaceholders(screenDomain);
  const { screenStrokeDomains: shown = [] } = record;
  const next = { ...record, ...fields };
  // Members of one class never stay on under another's name.
  const kept = next.classId === record.classId ? shown : [];
  const isAddition = method === 'serveraddOwnScreenStudent';
  const people = isAddition ? withAdded(kept, added) : kept.filter(({ id }) => !ids.includes(id));
  return { ...next, screenStrokeDomains: people };
}

/**
 * The messages that put this on show in place of all else. One that names people adds them, unless it names a whole class, so
 * the others go before: by name if it is known what is on show `now`, as whoever stays wouldn't vanish for a moment then.
 */
export function messagesFor(record: ScreenDomain, now?: ScreenDomain): ScreenMessage[] {
  const { screenStrokeDomains: people = [] } = record;
  const all = add(record, people);
  const staying = idsOf(people);
  const others = idsOf(now?.screenStrokeDomains).filter((id) => !staying.includes(id));
  if (people.length === 0) return [others.length > 0 ? remove(record, others) : all];
  if (people.every(({ showType }) => showType)) return [all];
  if (!now) return [add(record), all];
  return others.length > 0 ? [remove(record, others), all] : [all];
}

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

/** The messages of same-screen lecturing; `latest` is the record with all that has been chosen so far. */
export const lecturing = {
  showQuestion: (latest: ScreenDomain, qbtId: string) => add({ ...latest, qbtId }),
  showClass: (latest: ScreenDomain, classId: string) => add({ ...latest, classId }),
  cast: (latest: ScreenDomain, classId: string | undefined, student: ScreenStudent) =>
    add({ ...latest, classId }, [student]),
  takeOff: (latest: ScreenDomain, students = latest.screenStrokeDomains) => remove(latest, idsOf(students)),
};

/** The messages of the board. */
export const casting = {
  cast: (latest: ScreenDomain, { classId, studentId, userType, studentName }: ClassStudentWithTeacher) =>
    add({ ...latest, ...lectureOf(latest), classId }, [{ id: studentId, userType, name: studentName }]),
  takeOff: (latest: ScreenDomain, ids: string[]) => remove({ ...latest, ...lectureOf(latest) }, ids),
};

/** The messages of face-to-face marking. */
export const marking = {
  start: (classId: string, members: ScreenMember[]) =>
    add({ ...noLecture, classId, isQbOrQbr: faceToFace }, rosterOf(members, members[0]?.id)),
  /** A new main member begins without a page. */
  seat(latest: ScreenDomain, members: ScreenMember[], change: (now: Places) => Partial<Places>) {
    const { mainStudent, secondStudents } = placesOf(latest.screenStrokeDomains);
    const now = { mainId: mainStudent?.id, secondIds: idsOf(secondStudents) };
    const { mainId, secondIds } = { ...now, ...change(now) };
    return add(latest, rosterOf(members, mainId, secondIds, mainStudent?.id === mainId ? mainStudent : undefined));
  },
  turnTo: (live: ScreenDomain, { pageId, paperType }: ShownPage) =>
    add(
      live,
      live.screenStrokeDomains?.map((entry) => ({
        ...entry,
        ...(entry.showType === ShowType.main ? { pageId, paperType } : { pageId: undefined, paperType: undefined }),
      })),
    ),
  end: (latest: ScreenDomain, members: ScreenMember[]) => remove({ ...latest, ...noLecture }, idsOf(members)),
  stopScreen: () => add(noLecture),
};
