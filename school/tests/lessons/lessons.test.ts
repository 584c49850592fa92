/** @jest-environment node */
import type { LessonFilter, LessonQuestion, MicroLesson } from '@/domain/lessons/microLesson';
import { idOf } from '../../records/database';
import { studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { forbidden, seededSchool } from '../cycleFixture';

const { teacher, family, siblings, control } = seededSchool();
const at = (name: string) => `/qbms/microLesson/${name}`;
const qbId = workId('九年级数学阶段检测');
const chenChen = studentId(organIds.first, 35, 7);

/**
 * Keeps the order of the reply, so the toEqual checks below fix the order of the lessons as well
 * as their names.
 */
const names = async (device: TestDevice, filter: LessonFilter = {}) =>
  (await device.get<MicroLesson[]>(at('queryMicroLessonsWithTeacher'), filter)).map(({ name }) => name);

/**
 * Gives the whole reply, so a test can read the status of a refusal as well as the new id in data.
 * Entries in fields replace the defaults, and an empty video makes a file of no bytes.
 */
function upload(device: TestDevice, fields: object = {}, video = 'video') {
  const form = new FormData();
  form.append('file', new Blob([video]), 'a');
  for (const [name, value] of Object.entries({ name: '新课', qbId, topicId: qbId, isPublish: 2, ...fields }))
    form.append(name, String(value));
  return device.post<string>(at('uploadMicroLesson'), form);
}

/**
 * Joins the sections into one list, so an index counts questions across the whole work and not
 * within a section.
 */
async function questions(device: TestDevice, work: string) {
  const { detailList } = await device.get<{ detailList: { questionBankTopicDomains: LessonQuestion[] }[] }>(
    '/qbms/appQbRest/queryAppQbts',
    { qbId: workId(work) },
  );
  return detailList.flatMap((section) => section.questionBankTopicDomains);
}

// Puts back the real clock after the review test, also when one of its checks fails.
afterEach(() => jest.restoreAllMocks());

test('an upload is for teachers, with a file, on works and students open to them', async () => {
  const her = await teacher();
  const stranger = await teacher('黄建国');
  const comment = { isStudent: 0, studentId: chenChen };
  // The cases are a family, an empty file, a comment that is not published, a work not open to the
  // uploader, and a student not open to the uploader.
  const refused = [
    await upload(await family()),
    await upload(her, {}, ''),
    await upload(her, { ...comment, isPublish: 0 }),
    await upload(stranger),
    await upload(stranger, { topicId: '9', ...comment }),
  ];
  expect(refused.map(({ status }) => status)).not.toContain(0);
  // The same teacher passes here with two changes: topicId '9' lifts the refusal of the fourth
  // case, and leaving out the student fields lifts that of the fifth.
  expect((await upload(stranger, { topicId: '9' })).status).toBe(0);
  expect(await names(stranger, { topicId: '9', isQbt: 1 })).toEqual(['新课']);
});

test('the uploader alone sees the upload go from half to whole, and changes the lesson', async () => {
  const her = await teacher();
  const colleague = await teacher('刘洋');
  const { data: id } = await upload(her, {}, '0123456789');
  // The body carries both id and ids, so that one shape serves all three paths.
  for (const path of ['getUploadProgressById', 'updateMicroLessons', 'deleteMicroLessons'])
    expect((await colleague.post(at(path), { id, ids: [id], name: '我的' })).errCode).toBe(forbidden);
  // Asking moves the progress on: of ten bytes the first answer gives 5 and the second 10. The
  // colleague's refused question above must not count, or this would start at 10.
  expect(await her.get(at('getUploadProgressById'), { id })).toEqual({ readBytes: 5, size: 10 });
  expect(await her.get(at('getUploadProgressById'), { id })).toEqual({ readBytes: 10, size: 10 });
  // Her own lesson stands first in the list beside one from the seed. The refusal must cover the
  // whole list, so her lesson may not turn up under isPublish 0 afterwards.
  const ids = [id, idOf('lesson 第8题点评视频')];
  expect((await her.post(at('updateMicroLessons'), { ids, isPublish: 0 })).status).not.toBe(0);
  expect(await names(her, { isPublish: 0 })).not.toContain('新课');
});

test('a lesson reaches others when its review has passed it, by itself or by a decision', async () => {
  const her = await teacher();
  const parent = await family();
  await upload(her);
  const { data: id } = await upload(her, { name: '被拒' });
  // This decision is for the second upload; the first gets none and has to wait for the clock.
  await control('review', { id, status: 2, remark: '太短' });
  expect(await names(parent, { qbId, isQbt: 1 })).toEqual(['阶段检测试卷讲评']);
  // The argument still reads the real time, as a fresh spy calls through. From then on the clock
  // stands still, 30 seconds ahead, which is enough for the undecided lesson to pass, while the
  // rejected one stays hidden.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 30_000);
  expect(await names(parent, { qbId, isQbt: 1 })).toEqual(['新课', '阶段检测试卷讲评']);
  // Neither upload has status 0 any more: one has passed and the other was rejected.
  expect(await names(her, { status: 0 })).toEqual(['用图象求最值']);
});

test('a family whose child is at another school gets the public lessons only, whatever it asks', async () => {
  const parent = await siblings(5);
  expect(await names(parent)).toEqual(['《背影》字音字形', '《背影》课后讲解']);
  // Naming a school in the filter narrows the list to nothing and does not open that school's
  // lessons.
  expect(await names(parent, { organId: organIds.first })).toEqual([]);
  expect((await parent.post(at('queryMicroLessonsWithTeacher'), { studentId: chenChen })).errCode).toBe(forbidden);
  expect((await parent.post(at('querySubjectGradeById'), { id: idOf('lesson 第8题点评视频') })).errCode).toBe(
    forbidden,
  );
  expect(await parent.get('/qbms/microLessonTeacher/queryMicroLessonTeachers')).toMatchObject([
    { teacherName: '高翔' },
  ]);
});

test('a comment video is for its child’s family, or for those that have the work', async () => {
  const her = await teacher();
  const parent = await family();
  const onClassmate = { isStudent: 0, studentId: studentId(organIds.first, 35, 12) };
  await upload(her, { ...onClassmate, name: '只给张三', isPublish: 1 });
  await upload(her, { ...onClassmate, name: '给全班' });
  await upload(her, { isStudent: 0, studentId: chenChen, name: '只给陈晨', isPublish: 1 });
  // Of the two videos on the classmate, the one with isPublish 1 stays hidden and the one with
  // isPublish 2 shows. No clock is moved here, so comment videos appear without the wait of the
  // review test.
  expect(await names(parent, { qbId, isQbt: 1 })).toEqual(['只给陈晨', '给全班', '阶段检测试卷讲评']);
  // The counts agree with the three names above: one video for the child alone and two that are
  // published.
  expect(await parent.get(at('studentHasMicroLessons'), { qbId, studentId: chenChen })).toEqual({
    student: 1,
    published: 2,
  });
  for (const outsider of [await teacher('刘洋'), await siblings(5)])
    expect(await names(outsider)).not.toContain('给全班');
});

test('a question carries the lessons that are the caller’s to see', async () => {
  const her = await teacher();
  const [first, , , fourth, fifth] = await questions(her, '二次函数的图象与性质');
  expect(first!.microLessons).toEqual([]);
  // The teacher sees lessons in each state of review here, not just those that have passed.
  expect(fourth!.microLessons!.map(({ status }) => status)).toEqual([0, 2, 1]);
  // A colleague's public lesson comes in a list of its own, so microLessons stays empty.
  expect(fifth).toMatchObject({ microLessons: [], microLessonOrganPublics: [{ teacher: { name: '黄建国' } }] });

  const comment = { name: '第8题点评视频' };
  // Index 7 is the eighth question. The family finds the comment under ownMicroLessons, and the
  // teacher must not find it among the question's general lessons.
  expect((await questions(await family(), '九年级数学阶段检测'))[7]!.ownMicroLessons).toMatchObject([comment]);
  expect((await questions(her, '九年级数学阶段检测'))[7]!.microLessons).not.toContainEqual(
    expect.objectContaining(comment),
  );
});
