import type { StrokeRun } from '@/domain/pens/stroke';
import type { UploadedFile } from '../../calls/call';
import { endpoints } from '../../entities/endpoints';
import { Refusal } from '../../plain/refusal';
import { Table } from '../../records/table';
import { School } from '../../school';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { teacherId } from '../../seed/teachers';
import { workId } from '../../seed/works/workId';
import { openSchool } from '../../server/openSchool';
import type { Session } from '../../stores/session';

/** Thousands of calls are made, so they go to the endpoints without the network. */

export const sweptPaths = Object.keys(endpoints);
/** Those that only tell something. Codes are sent, and captchas differ at each call. */
export const reads = sweptPaths.filter(
  (path) => /\/(query|list|get|current|check|studentEvery|openCourseReport)/.test(path) && !/Code$|ptvRest/.test(path),
);

export const origin = 'http://school';

export type Person = Omit<Session, 'foundStudentIds'>;

export const teacher = (name: string, organId = organIds.first): Person => ({
  realm: 'teacher',
  userId: teacherId(name),
  organId,
});

export function familyOf({ db }: School, childName: string): Person {
  const { userId, studentId } = db.guardians.first((entry) => db.students.get(entry.studentId).name === childName)!;
  return { realm: 'parent', userId, studentId, organId: db.students.get(studentId).organId };
}

export const outsiders: [who: string, person: (school: School) => Person][] = [
  ['another family', (school) => familyOf(school, '小明')],
  ['the head of another school', () => teacher('周敏', organIds.small)],
  ['a colleague without the class', () => teacher('马丽华')],
];

export const sessionOf = (person: Person): Session => ({ ...person, foundStudentIds: new Set() });

/** A school of its own for each test. Its clock stands still, and no laying task runs. */
export function sweptSchool() {
  const { school } = openSchool();
  beforeEach(() => {
    jest.useFakeTimers();
    school.reset();
  });
  afterEach(() => jest.useRealTimers());
  afterAll(() => school.laying.reset());
  return school;
}

/** The reply as a text, or the refusal; a fault of the school is thrown. */
export async function ask(school: School, person: Person, path: string, body: unknown, file?: UploadedFile) {
  const session = sessionOf(person);
  const form = file
    ? { files: [file], parts: [file, ...Object.entries(body as Record<string, string>)] }
    : { files: [] };
  const call = { school, db: school.db, session, origin, caller: '', query: new URLSearchParams() };
  try {
    return JSON.stringify((await endpoints[path]!(body, { ...call, ...form, giveToken: () => {} })) ?? null);
  } catch (failure) {
    if (failure instanceof Refusal) return failure;
    throw new Error(`${path} fails on ${JSON.stringify(body).slice(0, 200)}\n${(failure as Error).stack}`);
  }
}

const spelledOut = (_: string, value: unknown) => (value instanceof Map || value instanceof Set ? [...value] : value);

/** Every record and every written page, each as a text. An empty basket is the same as none; a print never changes. */
export function recordsOf({ db, strokes }: School): string[] {
  const { pages, baskets, ...others } = db;
  const tables = Object.values(others).filter((table) => table instanceof Table) as Table<{ id: string }>[];
  return [
    ...tables.flatMap((table) => table.all()),
    ...baskets.where(({ entries }) => entries.length > 0),
    ...pages.all().map(({ id, workId }) => ({ id, workId })),
    ...strokes.all(),
    ...strokes.clearRecords.all(),
  ].map((record) => JSON.stringify(record, spelledOut));
}

/** What 王芳 has and shares with nobody but 35班 and 34班, and 陈晨's part in it. */
export function herThings({ db, strokes }: School) {
  const her = teacherId('王芳');
  const child = studentId(organIds.first, 35, 7);
  const work = db.works.get(workId('九年级数学阶段检测'));
  const box = db.boxes.of(work.id)[0]!;
  const question = db.questions.get(box.questionId);
  const record = db.researchRecords.first(({ name }) => name === '期中质量分析会')!;
  const organClass = classId(organIds.first, 35);
  return {
    her,
    child,
    work,
    question,
    record,
    organClass,
    evalForm: db.evalForms.of(organClass)[0]!,
    section: db.evalSections.of(organIds.first)[0]!,
    page: db.pages.of(work.id)[0]!,
    box,
    publication: db.publications.of(work.id)[0]!,
    lesson: db.lessons.first((lesson) => lesson.studentId === child)!,
    notebook: db.ownBooks.of(her)[0]!,
    folder: db.folders.of(her).find(({ kind }) => kind === 'gathering')!,
    archive: strokes.clearRecords.of(her)[0]!,
  };
}

export type Things = ReturnType<typeof herThings>;

export function idsOf({ work, question, publication, lesson, notebook, folder, record, archive, child }: Things) {
  return [...[work, question, publication, lesson, notebook, folder, record, archive].map(({ id }) => id), child];
}

/** The records that have to do with her things. */
export function recordsAbout(school: School, things: Things) {
  const ids = [...idsOf(things), things.her, things.organClass];
  return recordsOf(school).filter((record) => ids.some((id) => record.includes(id)));
}

/** Two points of 陈晨's pen on a page. */
export const runOn = ({ pageId: pi, paperTypeInt: pt }: Things['page'], num = 1): StrokeRun => ({
  mac: 'AA:BB:CC:00:12:07',
  num,
  stroke: num,
  time: Date.now(),
  pi,
  pt,
  pw: 210,
  ph: 297,
  points: '3000_9000_50_20',
  tk: 1,
  fc: 1,
  ig: 0,
});

/** Her things under all the names by which requests carry them, with `id` and `ids` for one of them. */
export function naming(
  { her, child, work, question, record, organClass, page, box, folder, archive }: Things,
  id: string,
  writer = child,
) {
  const { pageId, paperType, paperTypeInt } = page;
  return {
    id,
    ids: [id],
    userId: writer,
    userOrStudentId: writer,
    studentId: child,
    teacherId: her,
    classId: organClass,
    ctchClassId: organClass,
    classIds: [organClass],
    ctchClassIds: [organClass],
    qbId: work.id,
    questionBankId: work.id,
    questionRegroupId: work.id,
    subjectId: work.subjectId,
    gradeId: work.gradeId,
    qbtId: question.id,
    questionBankTopicId: question.id,
    markId: box.id,
    openCourseId: record.id,
    ocId: record.id,
    recordId: archive.id,
    userHwcId: folder.id,
    hwcId: folder.hwcId,
    pageId,
    paperType,
    pt: paperTypeInt,
    pageTypeInt: paperTypeInt,
  };
}

const day = 24 * 3600_000;

/** What else a request needs to be carried out. */
export function details({ child, work, question, organClass, page, section, evalForm }: Things) {
  const { pageId, paperType } = page;
  const now = Date.now();
  const lately = { beginTime: now - 200 * day, endTime: now };
  return {
    ...lately,
    evalWeeks: [lately],
    evalMonths: [lately],
    schoolYears: [lately],
    organId: work.organId,
    sgOrganId: work.organId,
    userOrganId: work.organId,
    favoriteOrganId: work.organId,
    topicId: question.topicId,
    gradeIds: [work.gradeId],
    studentName: '小亮',
    otherId: organClass,
    otherParameters: `organClassId=${organClass}`,
    evalFrequency: evalForm.evalFrequency,
    evalId: section.id,
    evalIds: [section.id],
    dates: [now - 7 * day, now],
    date: now,
    reportType: 2,
    name: '改过的',
    type: 1,
    classify: 1,
    qbtRedisKeyType: 1,
    isFavorite: 0,
    isPublish: 1,
    isCorrect: 1,
    userType: 4,
    isModel: 0,
    isModelType: 0,
    isQbOrQbr: 2,
    studentNum: '77',
    studentIds: [child],
    pageIds: [pageId],
    questionBankIds: [work.id],
    canvasDatas: [],
    ccts: [],
    userOrStudentDomains: [{ userOrStudentId: child }],
    maskPageDomains: [{ pageId, paperType }],
    qbtRedisDomains: [{ questionBankId: work.id, questionBankTopicId: question.id }],
    qbrClassSets: [{ classId: organClass }],
    qbJsonList: [{ qbId: work.id }],
  };
}

/** The same shape, with `plain` for every text and number in it. */
export function filledWith(plain: unknown, value: unknown): unknown {
  if (Array.isArray(value)) return value.map((entry) => filledWith(plain, entry));
  if (typeof value !== 'object' || !value) return plain;
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, filledWith(plain, field)]));
}
