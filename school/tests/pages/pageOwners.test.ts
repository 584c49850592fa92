/** @jest-environment node */
import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { pagesOf, seededSchool } from '../cycleFixture';

const { teacher, family, siblings, control } = seededSchool();
/**
 * map returns an array of unstated length; the cast says that both ids are there, so they can be
 * used without further checks.
 */
const [class34, class35] = [34, 35].map((number) => classId(organIds.first, number)) as [string, string];
const chen = studentId(organIds.first, 35, 7);
const exam = workId('九年级数学阶段检测');
const bindPath = '/qbms/maskPageRest/bindStudentToMaskPage';

/**
 * Leaving classIds out asks about both classes, since a default replaces only undefined. An
 * explicit null goes through to the request, which is how the family asks without naming a class.
 */
const ownersFor = (device: TestDevice, classIds: string[] | null = [class34, class35]) =>
  device.get<StudentsMaskMap>('/qbms/maskPageRest/queryStudentsMaskPageDetailV2s', { classIds });

test('a bound page is its child’s for the family and its teachers, until another takes it over', async () => {
  const fang = await teacher();
  const his = await family();
  const other = await siblings(5);
  const page = { pageId: '1191', paperType: 'Paper_A4P' };
  await his.get(bindPath, { ...page, classId: class35 });
  const bound = { '1191-5': chen };
  expect(await ownersFor(fang)).toMatchObject({ studentNumPages: bound, studentNumBindPages: bound });
  expect((await ownersFor(his, null)).studentNumPages).toEqual(bound);
  // The whole reply is searched as text, so the child's id would be found in whichever of its maps
  // it turned up.
  for (const stranger of [other, await teacher('高翔')])
    expect(JSON.stringify(await ownersFor(stranger))).not.toContain(chen);

  // Binding the same page again moves it instead of adding a second owner. The class named here is
  // neither of those the teacher asks about, and her map goes from one entry to none.
  await other.get(bindPath, { ...page, classId: '999999999' });
  expect((await ownersFor(fang)).studentNumPages).toEqual({});
});

test('nobody binds a page that the whole class writes on', async () => {
  const his = await family();
  const { pageId, paperType } = (await pagesOf(his, exam))[0]!;
  expect((await his.post(bindPath, { pageId, paperType, classId: class35 })).errMsg).toBe('该页不是学号本的页面');
});

test('a cover names the student of its number in each class that has the notebook, and goes with the work', async () => {
  const fang = await teacher();
  await fang.get('/qbms/maskPageRest/bindClassToMaskPage', { classId: class34, qbId: 'notebook-0001' });
  // Covers are counted by student number, not by student. Number 7 is one entry that holds a
  // student of class 35 and one of class 34, so the two classes share 42 entries.
  const covers = Object.values((await ownersFor(fang)).classOneStudentNumPages);
  expect(covers).toHaveLength(42);
  expect(covers).toContainEqual({ [class35]: chen, [class34]: studentId(organIds.first, 34, 7) });
  expect(Object.values((await ownersFor(await family(), null)).classOneStudentNumPages)).toEqual([{ [class35]: chen }]);

  await fang.get('/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById', { questionBankId: exam });
  expect((await ownersFor(fang)).classOneStudentNumPages).toEqual({});
  expect(await fang.get('/qbms/maskPageRest/queryStudentsExtendMaskPages', { classIds: [class35] })).toEqual([]);
});

test('the copies that are printed for a class have a cover for each student', async () => {
  const fang = await teacher();
  // The loop below asks again without a pause until the progress is falsy, so the step time is set
  // to zero before the work starts.
  await control('laying', { stepMs: 0 });
  await fang.get('/qbms/bbbRest/extendQbToClassMask', { qbId: exam, classId: class34 });
  while (await fang.get('/qbms/bbbRest/queryOwnMaskprogress'));
  // The Set counts distinct students, so two covers for one student could not hide that another
  // has none.
  expect(new Set(Object.values((await ownersFor(fang)).oneStudentNumPages)).size).toBe(40);
  expect((await ownersFor(fang, [class35])).oneStudentNumPages).toEqual({});
});
