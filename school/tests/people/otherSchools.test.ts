/** @jest-environment node */
import { marking, ShowType } from '@/domain/lessons/screen';
import { LinkKind, RecordKind, Scope } from '@/domain/research/openCourse';
import { Refusal } from '../../plain/refusal';
import type { OrganClass } from '../../records/classes';
import { documentAt } from '../../rules/papers/documents';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId as workIdOf } from '../../seed/works/workId';
import { forbidden } from '../cycleFixture';
import { ask, familyOf, herThings, runOn, sweptSchool, teacher, type Person, type Things } from '../sweep/sweep';

const school = sweptSchool();
/**
 * ask gives back the text of the reply or a Refusal, which the tests below tell apart. read parses
 * the text, so it fits only requests that are meant to succeed.
 */
const read = async <Reply>(person: Person, path: string, body: object) =>
  JSON.parse(String(await ask(school, person, path, body))) as Reply;

/**
 * The address only supplies the document's key; the texts come from the records. They are joined
 * without gaps, so a word that was parted between two lines is still found.
 */
const textAt = (address: string) =>
  documentAt(school.db, /papers\/(.+)\.pdf$/.exec(address)![1]!)
    .flatMap(({ texts }) => texts.map(({ text }) => text))
    .join('');

it('tells a teacher nothing of what her student got wrong at another school', async () => {
  const { db } = school;
  const { child } = herThings(school);
  const group = classId(organIds.small, 11);
  // The child now has a seat in both schools, so the second teacher has the student in her list
  // and only the counts have to differ.
  db.classStudents.add({ id: db.newId(), classId: group, studentId: child, studentNum: '99' });
  async function wrongSeenBy(person: Person, classId: string) {
    const found = await read<number>(person, '/qbms/qbRest/checkAndGetReelCounts', { ctchClassIds: [classId] });
    const path = '/qbms/qbRest/queryOneManagerClassStudentV2s';
    const { dateList } = await read<{ dateList: { id: string; allSfsCount: number }[] }>(person, path, { classId });
    return { found, ofChild: dateList.find(({ id }) => id === child)!.allSfsCount };
  }
  const { found, ofChild } = await wrongSeenBy(teacher('王芳'), classId(organIds.first, 35));
  // Both counts must be above zero here, or the zeros expected of the other teacher would prove
  // nothing.
  expect(Math.min(found, ofChild)).toBeGreaterThan(0);
  expect(await wrongSeenBy(teacher('周敏', organIds.small), group)).toEqual({ found: 0, ofChild: 0 });
});

it('leaves a child at its school when it joins a study group of another', async () => {
  const { db, qrRecords } = school;
  const family = familyOf(school, '小明');
  const joining = async (group: OrganClass) => {
    const otherParameters = `organClassId=${group.id}`;
    // The group's code is made and scanned before the family's request to join, and it does not
    // expire.
    qrRecords.scan(qrRecords.make({ type: '38', otherParameters, expirationTime: Infinity }).id, '');
    const form = { classId: group.id, studentId: family.studentId, studentName: '小明', studentNum: '99' };
    await read(family, '/xqdb/classStudent/xqUserAddStudentToClass', form);
    return db.students.get(family.studentId).organId;
  };
  const choir = db.classes.first(({ name }) => name === '合唱团')!;
  // The order matters: the choir leaves the child at its second school, while a seat in class 35
  // moves it to the first. Once it has moved there, joining the choir could no longer show that a
  // study group leaves the school as it is.
  expect(await joining(choir)).toBe(organIds.second);
  expect(await joining(db.classes.get(classId(organIds.first, 35)))).toBe(organIds.first);
});

const recentPath = '/qbms/bbbRest/queryRecentlyMaskPages';

/** Asks for a student's writing on a page, for its marks, and to clear it. */
function requestsAbout({ child, page: { pageId, paperType, paperTypeInt: pageTypeInt } }: Things) {
  const clearing = { userOrStudentDomains: [{ userOrStudentId: child }], maskPageDomains: [{ pageId, paperType }] };
  // Clearing comes last because the requests are sent in this order, and the two before it read
  // what it would remove. as const keeps each entry a pair of path and body that callers can take
  // apart.
  return [
    ['/qbms/strokeRest/queryComplexStrokeV3s', { userId: child, pageId, pageTypeInt }],
    ['/qbms/userMarkCanvasData/queryUserMarkCanvasDatas', { pageId, paperType, userOrStudentId: child }],
    ['/qbms/strokeFileRest/cleanStrokeFileV3', { ...clearing, isHistory: false }],
  ] as const;
}

it('leaves what a student writes for his school to its teachers: those of a study group neither see nor clear it', async () => {
  const { db } = school;
  const things = herThings(school);
  const { child, page, work } = things;
  const group = classId(organIds.small, 11);
  const classmate = db.classStudents.first((seat) => seat.classId === group)!.studentId;
  db.classStudents.add({ id: db.newId(), classId: group, studentId: child, studentNum: '99' });
  const requests = requestsAbout(things);
  const hers = teacher('王芳');
  const theirs = teacher('周敏', organIds.small);
  const recent = async (person: Person) => String(await ask(school, person, recentPath, { userOrStudentId: child }));
  // Both teachers have the child in a class, but only the one of his school finds the work among
  // the recent pages.
  expect([await recent(hers), await recent(theirs)].map((reply) => reply.includes(work.id))).toEqual([true, false]);
  // Counted before the refused requests, so that a clearing that answers with a refusal but still
  // removes answers is noticed.
  const answers = db.answers.of(work.id).length;
  for (const [path, body] of requests) expect(await ask(school, theirs, path, body)).toBeInstanceOf(Refusal);
  expect(db.answers.of(work.id)).toHaveLength(answers);
  for (const [path, body] of requests) expect(await ask(school, hers, path, body)).toEqual(expect.any(String));
  // Her pen may have taken over what his holds of it, which must not be lost.
  const writing = { userOrStudentId: child, studentStrokes: [runOn(page)] };
  expect(await ask(school, theirs, '/qbms/strokeRest/addStudentStrokes', writing)).toEqual(expect.any(String));

  // The screen shows the classmate and, as second, the child. The classmate's guardian may
  // therefore find the child in the reply, but still not the work written for the other school.
  const onShow = [
    { id: classmate, showType: ShowType.main, paperType: page.paperType },
    { id: child, showType: ShowType.second },
  ];
  const screen = { ...marking.start(group, []).screenDomain, id: theirs.userId, changedAt: Date.now() };
  db.screens.add({ ...screen, screenStrokeDomains: onShow });
  const { userId } = db.guardians.first(({ studentId }) => studentId === classmate)!;
  const watching = await recent({ realm: 'parent', userId, studentId: classmate });
  expect([watching.includes(child), watching.includes(work.id)]).toEqual([true, false]);
});

it('shows the next school nothing that a student has written for the last one, but all that he writes now', async () => {
  const { db } = school;
  const things = herThings(school);
  const { child, work } = things;
  // The old seats go first, so the child belongs to the new school alone, unlike in the tests
  // where it has seats in both.
  db.classStudents.removeWhere(({ studentId }) => studentId === child);
  db.classStudents.add({ id: db.newId(), classId: classId(organIds.small, 11), studentId: child, studentNum: '99' });
  const theirs = teacher('周敏', organIds.small);
  // On a page of an aid that only other schools have given out so far.
  const [page] = db.pages.of(workIdOf('13.1 勾股定理'));
  await read(theirs, '/qbms/strokeRest/addStudentStrokes', { userOrStudentId: child, studentStrokes: [runOn(page!)] });
  const recent = await ask(school, theirs, recentPath, { userOrStudentId: child });
  expect([work.id, page!.workId].map((id) => String(recent).includes(id))).toEqual([false, true]);
  // The new teacher has the child in her class and yet is refused the old page, so access follows
  // the school that the writing was for.
  for (const [path, body] of requestsAbout(things))
    expect(await ask(school, theirs, path, body)).toBeInstanceOf(Refusal);
});

it("takes a comment video on a student's answer only from whoever may read it", async () => {
  const { db } = school;
  const { child } = herThings(school);
  db.classStudents.add({ id: db.newId(), classId: classId(organIds.small, 11), studentId: child, studentNum: '99' });
  const qbId = workIdOf('21.2 解一元二次方程');
  const { id: qbtId, topicId } = db.questions.of(qbId).find(({ isTitle }) => isTitle === 1)!;
  const form = { qbId, qbtId, topicId, isStudent: '0', studentId: child, isQbt: '0', isPublish: '1' };
  const video = { part: 'file', name: 'a.mp4', type: 'video/mp4', bytes: Buffer.from('video') };
  const upload = (person: Person) => ask(school, person, '/qbms/microLesson/uploadMicroLesson', form, video);
  // Form and file are the same in both uploads, so only the person decides the answer.
  expect(await upload(teacher('周敏', organIds.small))).toMatchObject({ errCode: forbidden });
  expect(await upload(teacher('王芳'))).toEqual(expect.any(String));
});

it("lets a study group's teacher number a child of another school, and rename only those of her own", async () => {
  const { db } = school;
  const { child: id } = herThings(school);
  const group = classId(organIds.small, 11);
  db.classStudents.add({ id: db.newId(), classId: group, studentId: id, studentNum: '99' });
  const change = (person: Person, classId: string, fields: object) =>
    ask(school, person, '/xqdb/student/updateStudent', { id, classId, ...fields });
  const theirs = teacher('周敏', organIds.small);
  // This request and the next differ in the name alone. A changed name is refused together with
  // the number; the present name may be sent along, and the number 98 then goes through.
  expect(await change(theirs, group, { name: '陈晨晨', studentNum: '98' })).toBeInstanceOf(Refusal);
  expect(await change(theirs, group, { name: '陈晨', studentNum: '98' })).toEqual(expect.any(String));
  expect(await change(teacher('王芳'), classId(organIds.first, 35), { name: '陈辰' })).toEqual(expect.any(String));
  expect(db.students.get(id).name).toBe('陈辰');
});

it('names to a teacher only the classes of a student that are at her school', async () => {
  const { db } = school;
  const { child } = herThings(school);
  db.classStudents.add({ id: db.newId(), classId: classId(organIds.small, 11), studentId: child, studentNum: '99' });
  const found = await read<object[]>(teacher('王芳'), '/xqdb/student/queryOrganStudents', { nameLike: '陈晨' });
  // The study group's seat exists too, so a third entry would break the equality. The choir is
  // listed because it is at her school.
  const here = ['35班', '合唱团'].map((name) => expect.objectContaining({ name }) as object);
  expect(found).toEqual([{ id: child, name: '陈晨', organClasses: here }]);
  expect(await read(teacher('王芳'), '/xqdb/student/queryStudentList', [{ id: child }])).toEqual([
    { id: child, name: '陈晨' },
  ]);
});

it('shows other schools the individual papers that a public lesson is linked to, without the names', async () => {
  const { db } = school;
  const workId = workIdOf('期中错题个性卷');
  const names = db.questions.of(workId).map(({ studentId }) => db.students.get(studentId).name);
  const course = db.researchRecords.first(
    ({ type, organId }) => type === RecordKind.course && organId === organIds.first,
  )!;
  // The record is widened to the district in place, so that the teacher of the other school can
  // open the same lesson.
  course.scope = Scope.district;
  db.recordLinks.add({ id: 'link', recordId: course.id, type: LinkKind.homework, workId, createTime: 0 });
  async function paperFor(person: Person) {
    const asked = { openCourseId: course.id, type: LinkKind.homework };
    const links = await read<{ questionRegroupDomain: { wordUrl: string } }[]>(
      person,
      '/qbms/ocSfRest/queryOcSfDetails',
      asked,
    );
    return textAt(links.at(-1)!.questionRegroupDomain.wordUrl);
  }
  const hers = await paperFor(teacher('王芳'));
  const theirs = await paperFor(teacher('周敏', organIds.small));
  // Her own paper must hold the names, which shows that they are there to be left out for the
  // other school.
  expect(names.filter((name) => !hers.includes(name))).toEqual([]);
  expect(names.filter((name) => theirs.includes(name))).toEqual([]);
  // An empty paper would hold no names either, so the other school's copy must have more than half
  // the length of hers.
  expect(theirs.length).toBeGreaterThan(hers.length / 2);
});

it('keeps the keys that a class is still to get from a child that has left it, also in a paper of its own', async () => {
  const { db } = school;
  const { child, work, organClass } = herThings(school);
  const family = familyOf(school, '陈晨');
  const [card] = await read<{ id: string; subjectId: string }[]>(
    family,
    '/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs',
    {},
  );
  const make = '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr';
  const { answerUrl } = await read<{ answerUrl: string }>(family, make, { id: card!.id });
  // The address stays the same; the document is read anew at each call, so a change of the
  // publications' times shows in it.
  const keys = () => textAt(answerUrl);
  const settings = { ...db.publications.of(work.id)[0]!.settings, isShowAnswer: 2 };
  const openFrom = (answerTime: number) => {
    // The time is set on all publications of the work, with the other settings taken from the
    // first, so none of them can open the keys at another time.
    for (const publication of db.publications.of(work.id)) publication.settings = { ...settings, answerTime };
  };
  const leaving = { classId: organClass, studentIds: [child] };
  await read(teacher('王芳'), '/xqdb/student/removeStudentFromClass', leaving);
  // The child has left by now, so the times of its former class still have to count: a second
  // ahead keeps the explanations out, a second ago lets them in.
  openFrom(Date.now() + 1000);
  expect(keys()).not.toContain('解析');
  openFrom(Date.now() - 1000);
  expect(keys()).toContain('解析');
});

it('keeps what a teacher recorded of her students from her once she has left', async () => {
  const { her, child } = herThings(school);
  const kept = () =>
    Promise.all([
      read(teacher('王芳'), '/qbms/microLesson/queryMicroLessonsWithTeacher', { studentId: child }),
      read(teacher('王芳'), '/qbms/classRecordRest/queryOwnClassRecordDetails', {}),
    ]);
  // One lesson and one record are there at first, so the empty replies below come from the removed
  // membership.
  expect(await kept()).toEqual([expect.objectContaining({ total: 1 }), [expect.anything()]]);
  school.db.memberships.removeWhere(({ userId, organId }) => userId === her && organId === organIds.first);
  expect(await kept()).toEqual([expect.objectContaining({ total: 0 }), []]);
});

it('lets a teacher change a course that she entered for a colleague only while she is one', async () => {
  const her = teacher('王芳');
  const colleague = teacher('刘洋');
  const lesson = { type: RecordKind.course, name: '课', place: '教室', startTime: Date.now(), dateNum: 9 };
  const path = '/qbms/openCourseRest/addOpenCourseV3';
  // The course is the colleague's although she enters it, so her right to rename it rests on the
  // entry and on her membership.
  const { id } = await read<{ id: string }>(her, path, { ...lesson, userId: colleague.userId });
  const rename = (name: string) => ask(school, her, '/qbms/openCourseRest/updateOpenCourseV3', { id, name });
  expect(await rename('公开课')).toEqual(expect.any(String));
  school.db.memberships.removeWhere(({ userId, organId }) => userId === her.userId && organId === organIds.first);
  expect(await rename('改过的')).toBeInstanceOf(Refusal);
  // The record still has the name of the first change, so the refused one wrote nothing.
  expect(school.db.researchRecords.get(id).name).toBe('公开课');
});
