import { endpoints } from '../../endpoints';
import { Table } from '../../records/table';
import type { School } from '../../school';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { teacherId } from '../../seed/teachers';
import { workId } from '../../seed/works/workId';
import { Refusal } from '../../server/refusal';
import type { Session } from '../../server/session';

/** Thousands of calls are made, so they go to the endpoints without the network. */

export const sweptPaths = Object.keys(endpoints);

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

/** The reply as a text, or the refusal; a fault of the school is thrown. */
export async function ask(school: School, person: Person, path: string, body: unknown): Promise<string | Refusal> {
  const session = { ...person, foundStudentIds: new Set<string>() };
  const call = { school, db: school.db, session, origin: 'http://school', caller: '', query: new URLSearchParams() };
  try {
    return JSON.stringify((await endpoints[path]!(body, { ...call, files: [], giveToken: () => {} })) ?? null);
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
    ...strokes.cleanRecords.all(),
  ].map((record) => JSON.stringify(record, spelledOut));
}

/** What 王芳 has and shares with nobody but 35班 and 34班, and 陈晨's part in it. */
export function herThings({ db, strokes }: School) {
  const her = teacherId('王芳');
  const child = studentId(organIds.first, 35, 7);
  const work = db.works.get(workId('九年级数学阶段检测'));
  const question = db.questions.of(work.id)[0]!;
  const record = db.researchRecords.first(({ name }) => name === '期中质量分析会')!;
  return {
    ...{ her, child, work, question, record, organClass: classId(organIds.first, 35) },
    page: db.pages.of(work.id)[0]!,
    box: db.boxes.of(work.id)[0]!,
    publication: db.publications.of(work.id)[0]!,
    lesson: db.lessons.first((lesson) => lesson.studentId === child)!,
    notebook: db.ownBooks.of(her)[0]!,
    folder: db.folders.of(her)[0]!,
    archive: strokes.cleanRecords.of(her)[0]!,
  };
}

export type Things = ReturnType<typeof herThings>;

/** Her things under all the names by which requests carry them, with `id` and `ids` for one of them. */
export function naming(
  { her, child, work, question, record, organClass, page, box, folder, archive }: Things,
  id: string,
  writer = child,
) {
  const { pageId, paperType, paperTypeInt } = page;
  return {
    ...{ id, ids: [id], userId: writer, userOrStudentId: writer, studentId: child, teacherId: her },
    ...{ classId: organClass, ctchClassId: organClass, classIds: [organClass], ctchClassIds: [organClass] },
    ...{
      qbId: work.id,
      questionBankId: work.id,
      questionRegroupId: work.id,
      subjectId: work.subjectId,
      gradeId: work.gradeId,
    },
    ...{ qbtId: question.id, questionBankTopicId: question.id, markId: box.id },
    ...{ openCourseId: record.id, ocId: record.id, recordId: archive.id, userHwcId: folder.id, hwcId: folder.hwcId },
    ...{ pageId, paperType, pt: paperTypeInt, pageTypeInt: paperTypeInt },
  };
}

/** What else a request needs to be carried out. */
export function details({ child, work, question, organClass, page }: Things) {
  const { pageId, paperType } = page;
  return {
    ...{
      name: '改过的',
      type: 1,
      classify: 1,
      qbtRedisKeyType: 1,
      isFavorite: 0,
      isPublish: 1,
      isCorrect: 1,
      userType: 4,
    },
    ...{ isModel: 0, isModelType: 0, isQbOrQbr: 2, studentNum: '77', beginTime: 0, endTime: Date.now() },
    ...{ studentIds: [child], pageIds: [pageId], questionBankIds: [work.id], canvasDatas: [], ccts: [] },
    ...{ userOrStudentDomains: [{ userOrStudentId: child }], maskPageDomains: [{ pageId, paperType }] },
    ...{ qbtRedisDomains: [{ questionBankId: work.id, questionBankTopicId: question.id }] },
    ...{ qbrClassSets: [{ classId: organClass }], qbJsonList: [{ qbId: work.id }] },
  };
}
